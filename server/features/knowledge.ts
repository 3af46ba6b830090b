import type { Id } from "#common/api.ts";
import { knowledgeArticle, knowledgeContent, type KnowledgeArticle } from "#common/records/knowledge.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { lossesRoute } from "../engine/losses.ts";
import { load, loadVisible } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { answerOne, answerWritten, listFor } from "../engine/records.ts";
import { forbidden, notFound } from "../engine/refusal.ts";
import { create, save } from "../engine/writing.ts";
import { answerGrants, grantKind } from "./knowledge/grants.ts";
import { articleKind, contentKind, articleWithContent } from "./knowledge/kind.ts";
import { arrange } from "../engine/siblings.ts";
import { inNameOrText } from "./knowledge/search.ts";
import { branchesOf, accessTo, visibleTreeOf, teamsOf, treeOf, type Tree } from "./knowledge/sight.ts";

const path = "/knowledge/common";

const withOthers = {
  en: "Below this article there are some that you may not delete",
  ua: "Серед вкладених статей є такі, які ви не можете видалити",
  ru: "Среди вложенных статей есть такие, которые вы не можете удалить",
};

/** Returns the article in the path. Closed ones count as missing. */
function known(call: Call) {
  const [record] = loadVisible(call, articleKind, [call.params.id!]);
  if (!record) throw notFound();
  return record;
}

function answerWith(call: Call, records: KnowledgeArticle[], total: number) {
  const reply = new ResponseBuilder(call);
  reply.add(articleKind, records, call.query.names("relations"));
  return reply.envelope(
    records.map(({ id }) => id),
    { total },
  );
}

/** Returns the children of articles; "null" stands for the root. */
function answerLevel(call: Call, parents: string[], excluded: ReadonlySet<Id>) {
  const { children } = visibleTreeOf(call);
  const ids = parents.flatMap((parent) => children.get(parent === "null" ? null : parent) ?? []).filter((id) => !excluded.has(id));
  const found = new Map(load(call, articleKind, ids).map((record) => [record.id, record]));
  return answerWith(
    call,
    ids.map((id) => found.get(id)!),
    ids.length,
  );
}

function answerArticles(call: Call) {
  const { query, store } = call;
  const excluded = branchesOf(treeOf(store), query.list("exclude"));
  const parents = query.list("parentIds");
  if (parents.length > 0) return answerLevel(call, parents, new Set(excluded));
  const isKept = { sql: "id NOT IN (SELECT value FROM json_each(?))", values: [JSON.stringify(excluded)] };
  const words = query.list("searchParams").includes("text") ? inNameOrText(query.text("search") ?? "") : undefined;
  const { records, total } = listFor(call, articleKind, { conditions: [isKept, ...(words ?? [])], ...(words && { search: "" }) });
  return answerWith(call, records, total);
}

/** Returns the ancestors of an article that the user can see, from the root. */
function wayTo(call: Call, id: Id) {
  const { parents } = visibleTreeOf(call);
  const above: Id[] = [];
  for (let parent = parents.get(id); parent; parent = parents.get(parent)) above.unshift(parent);
  return { parent: ["null", ...above] };
}

function answerArticle(call: Call) {
  const { id } = known(call);
  return { ...answerOne(call, articleWithContent, id), meta: wayTo(call, id) };
}

/** Broadcasts a change to current and previous readers. */
function announce({ service, tenant, store, page }: Call, ids: Id[], before: Tree): void {
  const now = treeOf(store);
  for (const id of ids)
    service.events.send(
      tenant,
      "knowledge:item.update",
      { data: { id } },
      (person) => [before, now].some((tree) => accessTo(tree.get(id), person, teamsOf(store, person)) !== undefined),
      page,
    );
}

function change(call: Call) {
  const { store, person, body } = call;
  const record = known(call);
  const permission = visibleTreeOf(call).permissions.get(record.id);
  if (permission === "view" || (body.access !== undefined && permission !== "full")) throw forbidden();
  if (body.ordering !== undefined && !person.can("knowledge.module.fullAccess")) throw forbidden();
  const before = treeOf(store);
  const { isChanged } = save(call, articleKind, articleKind.readBody!(body, call, record), record);
  const opened = [...treeOf(store).values()].filter(({ id, isPublic }) => id !== record.id && before.get(id)!.isPublic !== isPublic);
  if (isChanged) announce(call, [record.id, ...opened.map(({ id }) => id)], before);
  return { ...answerWritten(call, articleWithContent, record.id), meta: wayTo(call, record.id) };
}

function add(call: Call) {
  const before = treeOf(call.store);
  const id = create(call, articleKind);
  announce(call, [id], before);
  return { ...answerWritten(call, articleWithContent, id), meta: wayTo(call, id) };
}

function remove(call: Call) {
  const { store } = call;
  const record = known(call);
  const { permissions } = visibleTreeOf(call);
  if (permissions.get(record.id) !== "full") throw forbidden();
  const before = treeOf(store);
  const branch = branchesOf(before, [record.id]);
  if (!branch.every((id) => permissions.get(id) === "full")) throw forbidden(withOthers);
  const answer = answerOne(call, articleKind, record.id);
  store.transaction(() => {
    for (const id of branch.toReversed()) {
      const { contentId } = store.get(knowledgeArticle, id)!;
      store.remove(knowledgeArticle, id);
      if (contentId) store.remove(knowledgeContent, contentId);
    }
    arrange(store, knowledgeArticle, record.parentId);
  });
  announce(call, branch, before);
  return answer;
}

export const knowledge: Feature = {
  kinds: [articleKind, contentKind, grantKind],
  routes: [
    signedIn("GET", path, answerArticles),
    signedIn("GET", `${path}/:id`, answerArticle),
    signedIn("POST", path, add),
    signedIn("PATCH", `${path}/:id`, change),
    signedIn("DELETE", `${path}/:id`, remove),
    lossesRoute(path, articleKind, ({ store }, id) => {
      const count = branchesOf(treeOf(store), [id]).length - 1;
      return { deleted: count > 0 ? [{ kind: "knowledgeArticle", count }] : [], left: [] };
    }),
    signedIn("GET", "/knowledge/access", answerGrants),
  ],
};
