import { maxPageSize, type Id } from "#common/api.ts";
import {
  accessSubjects,
  knowledgeAccessArticle,
  knowledgeArticle,
  type AccessSubject,
  type AccessType,
} from "#common/records/knowledge.ts";
import { declareList } from "#core/entity/lists.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { requestAction } from "#core/requests/action.ts";
import { toPath, get } from "#core/requests/requests.ts";
import { declareSection } from "#kit/section/section.ts";

export type Article = RecordWith<"knowledgeArticle", "content">;
export type Grant = RecordWith<"knowledgeAccessArticle", "user.position" | "department" | "position" | "group">;

const path = "/knowledge/common";
const treeRelations = ["parent", "children"];

type AccessEntry = { id: Id; entityType: AccessSubject; accessType: AccessType };

/** Loads who has access to an article, from all pages of the list. */
async function loadAccess(knowledgeId: Id): Promise<AccessEntry[]> {
  const entries: AccessEntry[] = [];
  for (let page = 1, total = 1; entries.length < total; page++) {
    const params = { knowledgeId, relations: Object.keys(accessSubjects), page, perPage: maxPageSize };
    const { entities, result, meta } = await get<Id[]>(["knowledge", "access"], { params });
    const grants = result.map((id) => entities.knowledgeAccessArticle![id]!);
    entries.push(
      ...grants.map(({ entityType, accessType, ...grant }) => ({ id: grant[accessSubjects[entityType]] ?? "", entityType, accessType })),
    );
    total = result.length > 0 ? (meta?.total ?? 0) : 0;
  }
  // Without the access of deleted people and teams.
  return entries.filter(({ id }) => id);
}

/** Returns the access as the form of an article sends it, with an entry for each kind of subject. */
const groupBySubject = (entries: unknown[]) =>
  Object.keys(accessSubjects).map((entityType) => ({
    entityType,
    entities: (entries as AccessEntry[])
      .filter((entry) => entry.entityType === entityType)
      .map(({ id, accessType }) => ({ id, accessType })),
  }));

export const knowledge = declareSection({
  key: "knowledge",
  one: "KnowledgeArticle",
  many: "Knowledge",
  record: knowledgeArticle,
  path,
  storeKey: "knowledge.common",
  module: "hr",
  // there is no permission to write: the `access` of each article states what the user can do with it
  permissions: { read: "knowledge.module.public.read", write: "knowledge.module.public.read" },
  relations: { item: ["content"] },
  sentLists: {
    access: { load: loadAccess, toBody: groupBySubject },
  },
  // the service always adds the content to a single article, so only the relations of the tree are requested
  requestRelations: { item: treeRelations },
  hasPage: true,
  formLinksBackToPage: true,
  isAllowed(command, { access, content }, can) {
    if (command === "copy") return can("knowledge.module.create") && !!content;
    return access === "full" || (command === "edit" && access === "edit");
  },
});
export const { useItem: useArticle, useOperations: useArticleOperations, useResponse: useKnowledgeResponse } = knowledge.hooks;

/** Loads the search results in the order of the tree. */
export const useFoundArticles = declareList({
  key: "knowledge.search",
  path,
  record: knowledgeArticle,
  paged: true,
  appendsPages: true,
  initial: { orderBy: "ordering", orderDir: "asc" },
});

/** Loads the access rights of an article. */
export const useGrants = declareList({
  key: "knowledge.access",
  path: "/knowledge/access",
  record: knowledgeAccessArticle,
  relations: ["user.position", "department", "position", "group"],
  initial: { orderBy: "created_at" },
});

/** Reloads an article after a colleague changed it. Failures show no message. */
export const reloadArticle = requestAction("knowledge/reload", ({ id }: { id: Id }, signal) =>
  get(toPath(path, id), { params: { relations: treeRelations }, signal }),
);
