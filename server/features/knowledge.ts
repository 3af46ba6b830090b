/*
 * Answers requests to list, read, create, change and delete knowledge articles, which form a tree.
 * What a user may see or do comes from visibleTreeOf, where an article hangs below its nearest
 * readable ancestor, while exclusion, deletion and loss counts use the full tree from treeOf. The
 * writing handlers keep the tree from before the write and hand it to broadcastArticles, which
 * compares it with the tree afterwards to find the readers to notify.
 */
import type { Id } from "#common/api.ts";
import { knowledgeArticle, knowledgeContent, type KnowledgeArticle } from "#common/records/knowledge.ts";
import { userRoute, type Call } from "../engine/call.ts";
import { lossesRoute } from "../engine/losses.ts";
import { load, loadVisible } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Feature } from "../engine/feature.ts";
import { recordResponse, changeResponse, listFor } from "../engine/records.ts";
import { forbidden, notFound } from "../engine/httpError.ts";
import { create, save } from "../engine/writing.ts";
import { grantKind } from "./knowledge/grants.ts";
import { grantRoutes } from "./knowledge/grantRoutes.ts";
import { articleKind, contentKind, articleWithContent } from "./knowledge/kind.ts";
import { renumberSiblings } from "../engine/siblings.ts";
import { inNameOrText } from "./knowledge/search.ts";
import { branchesOf, accessTo, visibleTreeOf, teamsOf, treeOf, type Tree } from "./knowledge/articleTree.ts";

const path = "/knowledge/common";

const undeletableBelow = {
  en: "Below this article there are some that you may not delete",
  ua: "Серед вкладених статей є такі, які ви не можете видалити",
  ru: "Среди вложенных статей есть такие, которые вы не можете удалить",
};

/** Returns the article of the request, or throws "not found" if the user has no access. */
function requestedArticle(call: Call) {
  const [record] = loadVisible(call, articleKind, [call.params.id!]);
  // A hidden article is answered like a missing one, so the response does not reveal that it
  // exists.
  if (!record) throw notFound();
  return record;
}

function articlesResponse(call: Call, records: KnowledgeArticle[], total: number) {
  const response = new ResponseBuilder(call);
  response.add(articleKind, records, call.query.names("relations"));
  return response.envelope(
    records.map(({ id }) => id),
    { total },
  );
}

/** Returns the children of articles; "null" stands for the root. */
function childrenResponse(call: Call, parents: string[], excluded: ReadonlySet<Id>) {
  const { children } = visibleTreeOf(call);
  // Children follow the order of the requested parents, then the display order within each parent.
  // An unknown or unreadable parent adds nothing.
  const ids = parents.flatMap((parent) => children.get(parent === "null" ? null : parent) ?? []).filter((id) => !excluded.has(id));
  // Keyed by id so that the records can be returned in the order of the tree, whatever order they
  // are loaded in.
  const found = new Map(load(call, articleKind, ids).map((record) => [record.id, record]));
  return articlesResponse(
    call,
    ids.map((id) => found.get(id)!),
    ids.length,
  );
}

function articleListResponse(call: Call) {
  const { query, store } = call;
  // Whole branches are taken from the full tree: with A above B above C, excluding A also drops B
  // and C, even if the user cannot see B and finds C directly below A.
  const excluded = branchesOf(treeOf(store), query.list("exclude"));
  const parents = query.list("parentIds");
  // A request for children ends here, so search and the other list conditions do not apply to it.
  if (parents.length > 0) return childrenResponse(call, parents, new Set(excluded));
  // The ids travel as one JSON value, so the SQL stays the same for any number of them; an empty
  // list excludes nothing.
  const isNotExcluded = { sql: "id NOT IN (SELECT value FROM json_each(?))", values: [JSON.stringify(excluded)] };
  // Stays undefined unless a search in texts is requested; the default search then remains in
  // force.
  const textConditions = query.list("searchParams").includes("text") ? inNameOrText(query.text("search") ?? "") : undefined;
  const { records, total } = listFor(call, articleKind, {
    conditions: [isNotExcluded, ...(textConditions ?? [])],
    // Turns off the default search, which finds only names.
    ...(textConditions && { search: "" }),
  });
  return articlesResponse(call, records, total);
}

/** Returns the ancestors of an article that the user can see, from the top. "null" stands for the root. */
function ancestorsOf(call: Call, id: Id) {
  const { parents } = visibleTreeOf(call);
  const ancestors: Id[] = [];
  // Stops at the root, whose parent is null, or at once if the article is not in the visible tree.
  // For C below B below A the result is "null", A, B; the article itself is left out.
  for (let parent = parents.get(id); parent; parent = parents.get(parent)) ancestors.unshift(parent);
  return { parent: ["null", ...ancestors] };
}

function articleResponse(call: Call) {
  const { id } = requestedArticle(call);
  return { ...recordResponse(call, articleWithContent, id), meta: ancestorsOf(call, id) };
}

/** Broadcasts a change to current and previous readers. */
function broadcastArticles({ service, tenant, store, page }: Call, ids: Id[], treeBefore: Tree): void {
  const treeNow = treeOf(store);
  // Access is checked in both trees because a new article is missing from the old one and a
  // deleted article from the new one; accessTo gives undefined for a missing article.
  for (const id of ids)
    service.events.send(
      tenant,
      "knowledge:item.update",
      { data: { id } },
      (person) => [treeBefore, treeNow].some((tree) => accessTo(tree.get(id), person, teamsOf(store, person)) !== undefined),
      page,
    );
}

function change(call: Call) {
  const { store, person, body } = call;
  const record = requestedArticle(call);
  // View access is not enough for any change. Changing the access also takes full access to the
  // article, and changing the ordering takes the permission for the whole module, which a full
  // grant on one article does not replace.
  const permission = visibleTreeOf(call).permissions.get(record.id);
  if (permission === "view") throw forbidden();
  if (body.access !== undefined && permission !== "full") throw forbidden();
  if (body.ordering !== undefined && !person.can("knowledge.module.fullAccess")) throw forbidden();
  // Must be read before saving, as it is the only record of who could read the articles until now.
  const treeBefore = treeOf(store);
  const { isChanged } = save(call, articleKind, articleKind.readBody!(body, call, record), record);
  // Articles below the changed one become public or private with it, so their readers are notified as well.
  const articlesWithNewVisibility = [...treeOf(store).values()].filter(
    ({ id, isPublic }) => id !== record.id && treeBefore.get(id)!.isPublic !== isPublic,
  );
  if (isChanged) broadcastArticles(call, [record.id, ...articlesWithNewVisibility.map(({ id }) => id)], treeBefore);
  return { ...changeResponse(call, articleWithContent, record.id), meta: ancestorsOf(call, record.id) };
}

function add(call: Call) {
  const treeBefore = treeOf(call.store);
  const id = create(call, articleKind);
  broadcastArticles(call, [id], treeBefore);
  return { ...changeResponse(call, articleWithContent, id), meta: ancestorsOf(call, id) };
}

function remove(call: Call) {
  const { store } = call;
  const record = requestedArticle(call);
  const { permissions } = visibleTreeOf(call);
  if (permissions.get(record.id) !== "full") throw forbidden();
  const treeBefore = treeOf(store);
  const branch = branchesOf(treeBefore, [record.id]);
  // The branch comes from the full tree, so a descendant that the user cannot see has no
  // permission here and blocks the whole deletion.
  if (!branch.every((id) => permissions.get(id) === "full")) throw forbidden(undeletableBelow);
  // Built before the transaction, while the record can still be read.
  const response = recordResponse(call, articleKind, record.id);
  store.transaction(() => {
    // Children are deleted before their parents.
    for (const id of branch.toReversed()) {
      // The content id has to be read before the article that holds it is removed.
      const { contentId } = store.get(knowledgeArticle, id)!;
      store.remove(knowledgeArticle, id);
      if (contentId) store.remove(knowledgeContent, contentId);
    }
    // Runs in the same transaction, so the deletion and the new numbering of the remaining
    // siblings take effect together.
    renumberSiblings(store, knowledgeArticle, record.parentId);
  });
  broadcastArticles(call, branch, treeBefore);
  return response;
}

export const knowledge: Feature = {
  kinds: [articleKind, contentKind, grantKind],
  routes: [
    userRoute("GET", path, articleListResponse),
    userRoute("GET", `${path}/:id`, articleResponse),
    userRoute("POST", path, add),
    userRoute("PATCH", `${path}/:id`, change),
    userRoute("DELETE", `${path}/:id`, remove),
    lossesRoute(path, articleKind, ({ store }, id) => {
      // The branch includes the article itself, hence the subtraction: an article with two
      // children and one grandchild gives 4 - 1 = 3. An unknown id gives -1, which is reported as
      // no losses.
      const count = branchesOf(treeOf(store), [id]).length - 1;
      return { deleted: count > 0 ? [{ kind: "knowledgeArticle", count }] : [], left: [] };
    }),
    ...grantRoutes(change),
  ],
};
