import type { Id } from "#common/api.ts";
import { quizQuestionCollection } from "#common/records/quizQuestion.ts";
import { signedIn, type Call } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { answerList, answerOne, listFor } from "../../engine/records.ts";
import { invalid } from "../../engine/refusal.ts";
import { resource, type Written } from "../../engine/resource.ts";
import { arrange } from "../../engine/siblings.ts";
import { permitted, remove } from "../../engine/writing.ts";

const elsewhere = {
  en: "A collection cannot stand below itself",
  ua: "Колекція не може бути вкладена сама в себе",
  ru: "Коллекция не может быть вложена сама в себя",
};

/** Returns the ancestors of a collection, from the top. */
function wayTo(store: Store, id: Id): Id[] {
  const above: Id[] = [];
  const parentOf = (known: Id) => store.get(quizQuestionCollection, known)?.parentId;
  for (let parent = parentOf(id); parent && !above.includes(parent); parent = parentOf(parent)) above.unshift(parent);
  return above;
}

/** The tree, its search and its pickers load all collections at once; ids select their direct children. */
const below: Filter = {
  of: ["parentId"],
  where: (asked, ...rest) => (asked.includes("null") ? undefined : oneOf("parentId").where(asked, ...rest)),
};

/** Moves a collection to the requested position, or a new one to the end, and renumbers the rest. */
function place({ store }: Call, { id, before, change }: Written<typeof quizQuestionCollection>): void {
  const parentId = change && store.get(quizQuestionCollection, id)!.parentId;
  const isElsewhere = before?.parentId !== parentId;
  const wanted = before && change?.values.ordering;
  if (parentId !== undefined && (isElsewhere || wanted !== undefined)) arrange(store, quizQuestionCollection, parentId, id, wanted);
  if (before && isElsewhere) arrange(store, quizQuestionCollection, before.parentId);
}

const path = "/quizzes/questions/collections";

export const collections = resource({
  path,
  record: quizQuestionCollection,
  permissions: { read: "quizzes.questions.read", write: "quizzes.questions.write" },
  event: "quizzes:collections.update",
  orderBy: ["ordering", "title", "created_at", "updated_at"],
  filters: { parentIds: below },
  fieldAliases: { parent_id: "parentId" },
  check({ store }, { values: { parentId } }, known) {
    if (known && parentId && [...wayTo(store, parentId), parentId].includes(known.id)) throw invalid({ parentId: elsewhere });
  },
  alongside: place,
  routes: (kind) => [
    // never paged, whatever the request says
    signedIn("GET", path, (call) => answerList(call, kind, listFor(call, kind, { page: undefined }))),
    signedIn("GET", `${path}/:id`, (call) => {
      const { id = "" } = call.params;
      return { ...answerOne(call, { ...kind, brings: ["children"] }, id), meta: { parent: wayTo(call.store, id) } };
    }),
    signedIn("DELETE", `${path}/:id`, (call) =>
      call.store.transaction(() => {
        const { id, parentId } = permitted(call, kind);
        // its contents move up, to the end and in order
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
