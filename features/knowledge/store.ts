import type { Id } from "#common/api.ts";
import { knowledgeAccessArticle, knowledgeArticle } from "#common/records/knowledge.ts";
import { declareList } from "#core/entity/lists.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { requestAction } from "#core/requests/action.ts";
import { toPath, get } from "#core/requests/requests.ts";
import { declareSection } from "#kit/section/section.ts";

export type Article = RecordWith<"knowledgeArticle", "content">;
export type Grant = RecordWith<"knowledgeAccessArticle", "user.position" | "department" | "position" | "group">;

const path = "/knowledge/common";
const treeRelations = ["parent", "children"];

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
