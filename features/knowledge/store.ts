import type { Id } from "#common/api.ts";
import { accessSubjects, knowledgeArticle, type AccessSubject, type AccessType } from "#common/records/knowledge.ts";
import { declareList } from "#core/entity/lists.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { requestAction } from "#core/requests/action.ts";
import { getAllPages } from "#core/requests/allPages.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { toPath, get } from "#core/requests/requests.ts";
import { declareSection } from "#kit/section/section.ts";

export type Article = RecordWith<"knowledgeArticle", "content">;
export type Grant = RecordWith<"knowledgeAccessArticle", "user.position" | "department" | "position" | "group">;

const path = "/knowledge/common";
const treeRelations = ["parent", "children"];

type AccessEntry = { id: Id; entityType: AccessSubject; accessType: AccessType };

/** Loads the access rights of an article. */
const loadGrants = (knowledgeId: Id) =>
  getAllPages(["knowledge", "access"], {
    knowledgeId,
    orderBy: "created_at",
    orderDir: "DESC",
    relations: Object.keys(accessSubjects),
  });
export const { useRequests: useGrantRequests } = declareRequests("knowledge.access", { load: loadGrants });
export const grantJoins = joinsOf("knowledgeAccessArticle", ["user.position", "department", "position", "group"]);

/** Returns who has access to an article, without deleted people and teams. */
async function loadAccess(knowledgeId: Id): Promise<AccessEntry[]> {
  const { entities, result } = await loadGrants(knowledgeId);
  return result.flatMap((grantId) => {
    const { entityType, accessType, ...grant } = entities.knowledgeAccessArticle![grantId]!;
    const id = grant[accessSubjects[entityType]];
    return id ? { id, entityType, accessType } : [];
  });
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

/** Reloads an article after a colleague changed it. Failures show no message. */
export const reloadArticle = requestAction("knowledge/reload", ({ id }: { id: Id }, signal) =>
  get(toPath(path, id), { params: { relations: treeRelations }, signal }),
);
