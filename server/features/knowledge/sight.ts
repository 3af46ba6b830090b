import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { AccessType } from "#common/records/knowledge.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { groupsOf } from "../groups/public.ts";

// Who may do what with an article depends on the whole tree, so it is worked out for all articles at once.

type Place = { id: Id; parentId: Id | null; isPublic: number; status: string; grants: Map<Id, AccessType> };
/** All articles by their order among their siblings. */
export type Tree = ReadonlyMap<Id, Place>;

export const treeOf = (store: Store): Tree =>
  store.remember("tree of knowledge", () => {
    const articles = store.all<Place>("SELECT id, parentId, isPublic, status FROM knowledgeArticle ORDER BY ordering, _row");
    const tree = new Map(articles.map((article) => [article.id, { ...article, grants: new Map() }]));
    const grants = store.all<{ article: Id; subject: Id; accessType: AccessType }>(
      "SELECT knowledgeId AS article, coalesce(userId, departmentId, positionId, groupId) AS subject, accessType FROM knowledgeAccessArticle",
    );
    for (const { article, subject, accessType } of grants) tree.get(article)?.grants.set(subject, accessType);
    return tree;
  });

/** The article and those around it, from the inside. */
export function withAncestors(tree: Tree, id: Id | null): Place[] {
  const place = id && tree.get(id);
  return place ? [place, ...withAncestors(tree, place.parentId)] : [];
}

/** The articles with all that stands below them, parents first. */
export function branchesOf(tree: Tree, ids: Id[]): Id[] {
  const found = ids.filter((id) => tree.has(id));
  if (found.length === 0) return found;
  const children = Map.groupBy(tree.values(), ({ parentId }) => parentId);
  for (const id of found) found.push(...(children.get(id) ?? []).map((child) => child.id));
  return [...new Set(found)];
}

/** To whom something may be granted that concerns somebody besides the person. */
export const teamsOf = (store: Store, { id }: Person): (Id | null)[] => [
  ...Object.values(store.first<Record<string, Id | null>>("SELECT departmentId, positionId FROM user WHERE id = ?", id) ?? {}),
  ...groupsOf(store, id).keys(),
];

const strength: AccessType[] = ["close", "view", "edit", "full"];

/** What opens private articles, and what public ones. */
const readKeys: Permission[] = ["knowledge.module.private.read", "knowledge.module.public.read"];

/** Returns a person's rights to an article, or nothing if they may not know of it. */
export function accessTo(place: Place | undefined, person: Person, teams: (Id | null)[]): AccessType | undefined {
  if (!place) return undefined;
  if (person.can("knowledge.module.fullAccess")) return "full";
  // public articles can be read by all, so access can neither be granted nor denied
  const granted = (subject: Id | null): AccessType[] => {
    const type = subject && place.grants.get(subject);
    return type && (!place.isPublic || type === "edit" || type === "full") ? [type] : [];
  };
  const [own] = granted(person.id);
  const [strongest] = teams.flatMap(granted).sort((a, b) => strength.indexOf(b) - strength.indexOf(a));
  const permission = own ?? strongest ?? (person.can(readKeys[place.isPublic]!) ? "view" : "close");
  return permission === "close" || (permission === "view" && place.status === "archived") ? undefined : permission;
}

/** The article tree as a person sees it: each article hangs below the nearest ancestor that they can read. */
type VisibleTree = { permissions: Map<Id, AccessType>; parents: Map<Id, Id | null>; children: Map<Id | null, Id[]> };

export const visibleTreeOf = ({ store, person }: Pick<Context, "store" | "person">): VisibleTree =>
  store.remember(`knowledge of ${person.id}`, () => {
    const tree = treeOf(store);
    const teams = teamsOf(store, person);
    const permissions: VisibleTree["permissions"] = new Map();
    for (const place of tree.values()) {
      const permission = accessTo(place, person, teams);
      if (permission) permissions.set(place.id, permission);
    }
    const parents: VisibleTree["parents"] = new Map();
    const children: VisibleTree["children"] = new Map();
    for (const id of permissions.keys()) {
      const parent = withAncestors(tree, tree.get(id)!.parentId).find(({ id: above }) => permissions.has(above))?.id ?? null;
      parents.set(id, parent);
      children.set(parent, [...(children.get(parent) ?? []), id]);
    }
    return { permissions, parents, children };
  });

/** Does the same for lists: permissions decide, except for articles on which a grant says otherwise. */
export function visibleArticles(context: Context): Sql | undefined {
  const { store, person } = context;
  if (person.can("knowledge.module.fullAccess")) return undefined;
  return store.remember(`articles for ${person.id}`, () => {
    const { permissions } = visibleTreeOf(context);
    const open = [0, 1].filter((isPublic) => person.can(readKeys[isPublic]!));
    const isUsual = ({ status, isPublic }: Place) => status === "active" && open.includes(isPublic);
    const others = [...treeOf(store).values()].filter((place) => isUsual(place) !== permissions.has(place.id));
    const ids = (isOpen: boolean) => JSON.stringify(others.filter(({ id }) => permissions.has(id) === isOpen).map(({ id }) => id));
    const given = "(SELECT value FROM json_each(?))";
    return {
      sql: `(status = 'active' AND isPublic IN ${given} AND id NOT IN ${given}) OR id IN ${given}`,
      values: [JSON.stringify(open), ids(false), ids(true)],
    };
  });
}
