import type { Id } from "#common/api.ts";
import type { AccessType } from "#common/records/knowledge.ts";
import type { Context } from "../../engine/context.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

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
export function wayUp(tree: Tree, id: Id | null): Place[] {
  const place = id && tree.get(id);
  return place ? [place, ...wayUp(tree, place.parentId)] : [];
}

/** The articles with all that stands below them, parents first. */
export function branchesOf(tree: Tree, ids: Id[]): Id[] {
  const found = ids.filter((id) => tree.has(id));
  const children = Map.groupBy(tree.values(), ({ parentId }) => parentId);
  for (const id of found) found.push(...(children.get(id) ?? []).map((child) => child.id));
  return [...new Set(found)];
}

const teamsOf = (store: Store, id: Id) =>
  store.remember(`teams of ${id}`, () =>
    Object.values(store.first<Record<string, Id | null>>("SELECT departmentId, positionId FROM user WHERE id = ?", id) ?? {}),
  );

const strength: AccessType[] = ["close", "view", "edit", "full"];

/** What somebody may do with an article; nothing where they may not know of it. */
export function rightTo(place: Place | undefined, person: Person, store: Store): AccessType | undefined {
  if (!place) return undefined;
  if (person.may("knowledge.module.fullAccess")) return "full";
  // everybody reads what is public, so nobody can be let in or kept out
  const granted = (subject: Id | null): AccessType[] => {
    const type = subject && place.grants.get(subject);
    return type && (!place.isPublic || type === "edit" || type === "full") ? [type] : [];
  };
  const [own] = granted(person.id);
  const [strongest] = teamsOf(store, person.id)
    .flatMap(granted)
    .sort((a, b) => strength.indexOf(b) - strength.indexOf(a));
  const usual = person.may(place.isPublic ? "knowledge.module.public.read" : "knowledge.module.private.read") ? "view" : "close";
  const right = own ?? strongest ?? usual;
  return right === "close" || (right === "view" && place.status === "archived") ? undefined : right;
}

/** The tree as somebody sees it: an article hangs on the nearest one above it that they may read. */
export type Sight = { rights: Map<Id, AccessType>; parents: Map<Id, Id | null>; children: Map<Id | null, Id[]> };

export const sightOf = ({ store, person }: Pick<Context, "store" | "person">): Sight =>
  store.remember(`knowledge of ${person.id}`, () => {
    const tree = treeOf(store);
    const rights: Sight["rights"] = new Map();
    for (const place of tree.values()) {
      const right = rightTo(place, person, store);
      if (right) rights.set(place.id, right);
    }
    const parents: Sight["parents"] = new Map();
    const children: Sight["children"] = new Map();
    for (const id of rights.keys()) {
      const parent = wayUp(tree, tree.get(id)!.parentId).find(({ id: above }) => rights.has(above))?.id ?? null;
      parents.set(id, parent);
      children.set(parent, [...(children.get(parent) ?? []), id]);
    }
    return { rights, parents, children };
  });
