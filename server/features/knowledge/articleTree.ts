import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { AccessType } from "#common/records/knowledge.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";
import { groupsOf } from "../groups/public.ts";

// Permissions for an article depend on the whole tree, so they are calculated for all articles at once.

type TreeArticle = { id: Id; parentId: Id | null; isPublic: number; status: string; grants: Map<Id, AccessType> };
/** All articles by id. Siblings are in the order in which they are displayed. */
export type Tree = ReadonlyMap<Id, TreeArticle>;

export const treeOf = (store: Store): Tree =>
  store.remember("tree of knowledge", () => {
    const articles = store.all<TreeArticle>("SELECT id, parentId, isPublic, status FROM knowledgeArticle ORDER BY ordering, _row");
    const tree = new Map(articles.map((article) => [article.id, { ...article, grants: new Map() }]));
    const grants = store.all<{ article: Id; subject: Id; accessType: AccessType }>(
      "SELECT knowledgeId AS article, coalesce(userId, departmentId, positionId, groupId) AS subject, accessType FROM knowledgeAccessArticle",
    );
    for (const { article, subject, accessType } of grants) tree.get(article)?.grants.set(subject, accessType);
    return tree;
  });

/** Returns an article and its ancestors, the nearest first. */
export function withAncestors(tree: Tree, id: Id | null): TreeArticle[] {
  const article = id && tree.get(id);
  return article ? [article, ...withAncestors(tree, article.parentId)] : [];
}

/** Returns the ids of articles and all their descendants, parents first. */
export function branchesOf(tree: Tree, ids: Id[]): Id[] {
  const branchIds = ids.filter((id) => tree.has(id));
  if (branchIds.length === 0) return branchIds;
  const children = Map.groupBy(tree.values(), ({ parentId }) => parentId);
  // Also visits the ids that the loop adds.
  for (const id of branchIds) branchIds.push(...(children.get(id) ?? []).map((child) => child.id));
  return [...new Set(branchIds)];
}

/** Returns the department, position and groups of a person, whose grants apply too. */
export const teamsOf = (store: Store, { id }: Person): (Id | null)[] => [
  ...Object.values(store.first<Record<string, Id | null>>("SELECT departmentId, positionId FROM user WHERE id = ?", id) ?? {}),
  ...groupsOf(store, id).keys(),
];

/** Types of access, the strongest last. */
const accessByStrength: AccessType[] = ["close", "view", "edit", "full"];

/** Permissions to read private and public articles, by `isPublic`. */
const readKeys: Permission[] = ["knowledge.module.private.read", "knowledge.module.public.read"];

/**
 * Returns a person's access to an article; undefined if they cannot see it. A grant to the person takes precedence over grants to the
 * person's teams, of which the strongest applies.
 */
export function accessTo(article: TreeArticle | undefined, person: Person, teams: (Id | null)[]): AccessType | undefined {
  if (!article) return undefined;
  if (person.can("knowledge.module.fullAccess")) return "full";
  // Everybody can read public articles, so only grants to change them apply.
  const granted = (subject: Id | null): AccessType[] => {
    const type = subject && article.grants.get(subject);
    return type && (!article.isPublic || type === "edit" || type === "full") ? [type] : [];
  };
  const [own] = granted(person.id);
  const [strongest] = teams.flatMap(granted).sort((a, b) => accessByStrength.indexOf(b) - accessByStrength.indexOf(a));
  const access = own ?? strongest ?? (person.can(readKeys[article.isPublic]!) ? "view" : "close");
  return access === "close" || (access === "view" && article.status === "archived") ? undefined : access;
}

/**
 * The article tree as a person sees it: each article is below the nearest ancestor that the person can read. `permissions` contains the
 * person's access to each readable article.
 */
type VisibleTree = { permissions: Map<Id, AccessType>; parents: Map<Id, Id | null>; children: Map<Id | null, Id[]> };

export const visibleTreeOf = ({ store, person }: Pick<Context, "store" | "person">): VisibleTree =>
  store.remember(`knowledge of ${person.id}`, () => {
    const tree = treeOf(store);
    const teams = teamsOf(store, person);
    const permissions: VisibleTree["permissions"] = new Map();
    for (const article of tree.values()) {
      const access = accessTo(article, person, teams);
      if (access) permissions.set(article.id, access);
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

/** Returns the condition for visible articles: all active ones of the kinds that the user can read, except for different grants. */
export function visibleArticles(context: Context): Sql | undefined {
  const { store, person } = context;
  if (person.can("knowledge.module.fullAccess")) return undefined;
  return store.remember(`articles for ${person.id}`, () => {
    const { permissions } = visibleTreeOf(context);
    const readableKinds = [0, 1].filter((isPublic) => person.can(readKeys[isPublic]!));
    const isReadableByKind = ({ status, isPublic }: TreeArticle) => status === "active" && readableKinds.includes(isPublic);
    const articles = [...treeOf(store).values()];
    const deniedIds = articles.filter((article) => isReadableByKind(article) && !permissions.has(article.id)).map(({ id }) => id);
    const grantedIds = articles.filter((article) => !isReadableByKind(article) && permissions.has(article.id)).map(({ id }) => id);
    const list = "(SELECT value FROM json_each(?))";
    return {
      sql: `(status = 'active' AND isPublic IN ${list} AND id NOT IN ${list}) OR id IN ${list}`,
      values: [readableKinds, deniedIds, grantedIds].map((values) => JSON.stringify(values)),
    };
  });
}
