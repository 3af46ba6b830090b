import type { Row } from "../../engine/data/table.ts";
import { eachRow, isRow, withoutTwins } from "../../engine/rows.ts";
import type { Words } from "../../engine/words.ts";

export const words: Words = { treads: { surveyIds: "surveys", quizIds: "quizzes" } };

/** In a step each kind stands once, and so does everybody who is named. */
const keyOf = ({ type, particular }: Row) => (type === "particular" ? isRow(particular) && particular.userId : type) || undefined;

/** Only one kind names somebody. */
const readResponsible = (row: Row): Row => (row.type && row.type !== "particular" ? { ...row, particular: null } : row);

/** The first option has the highest number. */
const readChecklist = (checklist: Row): Row => ({
  ...checklist,
  options: eachRow(checklist.options, (option, place, all) => ({ ordering: all.length - place, ...option })),
});

/** A step has only what belongs to its type. */
function readTread({ responsible, surveys, quizzes, checklist, ...row }: Row): Row {
  const of = (type: string, sent: unknown, none: unknown) => (row.type && row.type !== type ? none : sent);
  return {
    ...row,
    responsible: eachRow(withoutTwins(responsible, keyOf), readResponsible),
    surveys: of("form", surveys, []),
    quizzes: of("test", quizzes, []),
    checklist: of("checklist", isRow(checklist) ? readChecklist(checklist) : checklist, null),
  };
}

export const readBody = ({ treads, ...body }: Row): Row => ({
  ...body,
  ...(treads !== undefined && { treads: eachRow(treads, readTread) }),
});
