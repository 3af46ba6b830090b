import type { Id } from "#common/api.ts";
import { quizQuestionCollection } from "#common/records/quizQuestion.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { listResponse, recordResponse, listFor } from "../../engine/records.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { resource, type CompletedChange } from "../../engine/resource.ts";
import { renumberSiblings } from "../../engine/siblings.ts";
import { permitted, remove } from "../../engine/writing.ts";

const belowItself = {
  en: "A collection cannot stand below itself",
  ua: "Колекція не може бути вкладена сама в себе",
  ru: "Коллекция не может быть вложена сама в себя",
};

/** Returns the ancestors of a collection, from the top. */
function ancestorsOf(store: Store, id: Id): Id[] {
  const ancestors: Id[] = [];
  const parentOf = (childId: Id) => store.get(quizQuestionCollection, childId)?.parentId;
  for (let parent = parentOf(id); parent && !ancestors.includes(parent); parent = parentOf(parent)) ancestors.unshift(parent);
  return ancestors;
}

/** Filters by parents. The value "null" selects all collections, not only the top level, since the tree and the pickers need them all. */
const byParent: Filter = {
  of: ["parentId"],
  where: (ids, ...rest) => (ids.includes("null") ? undefined : oneOf("parentId").where(ids, ...rest)),
};

/** Moves a collection to the requested position, or a new one to the end, and renumbers the rest. */
function updateOrdering({ store }: Call, { id, before, change }: CompletedChange<typeof quizQuestionCollection>): void {
  const isDeleted = !change;
  if (isDeleted) return renumberSiblings(store, quizQuestionCollection, before!.parentId);
  const { parentId } = store.get(quizQuestionCollection, id)!;
  const isNew = !before;
  if (isNew) return renumberSiblings(store, quizQuestionCollection, parentId, id);
  const hasNewParent = parentId !== before.parentId;
  const { ordering } = change.values;
  if (hasNewParent || ordering !== undefined) renumberSiblings(store, quizQuestionCollection, parentId, id, ordering);
  if (hasNewParent) renumberSiblings(store, quizQuestionCollection, before.parentId);
}

const path = "/quizzes/questions/collections";

export const collections = resource({
  path,
  record: quizQuestionCollection,
  permissions: { read: "quizzes.questions.read", write: "quizzes.questions.write" },
  event: "quizzes:collections.update",
  orderBy: ["ordering", "title", "created_at", "updated_at"],
  filters: { parentIds: byParent },
  idLinks: ["parentId"],
  fieldAliases: { parent_id: "parentId" },
  check({ store }, { values: { parentId } }, record) {
    if (record && parentId && [...ancestorsOf(store, parentId), parentId].includes(record.id))
      throw invalidFields({ parentId: belowItself });
  },
  inTransaction: updateOrdering,
  routes: (kind) => [
    // the tree and the pickers need all collections, so a requested page is ignored
    userRoute("GET", path, (call) => listResponse(call, kind, listFor(call, kind, { page: undefined }))),
    userRoute("GET", `${path}/:id`, (call) => {
      const { id = "" } = call.params;
      return { ...recordResponse(call, { ...kind, included: ["children"] }, id), meta: { parent: ancestorsOf(call.store, id) } };
    }),
    userRoute("DELETE", `${path}/:id`, (call) =>
      call.store.transaction(() => {
        const { id, parentId } = permitted(call, kind);
        // the children of the deleted collection move to its parent, after the existing ones and in the same order
        const { count } = call.store.first<{ count: number }>(
          "SELECT count(*) AS count FROM quizQuestionCollection WHERE parentId IS ?",
          parentId,
        )!;
        call.store.run("UPDATE quizQuestionCollection SET parentId = ?, ordering = ordering + ? WHERE parentId = ?", parentId, count, id);
        return remove(call, kind);
      }),
    ),
  ],
});
