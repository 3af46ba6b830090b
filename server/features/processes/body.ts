import type { Row } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";
import { countEntries, eachRow, isRow, withoutTwins } from "../../engine/rows.ts";
import type { FieldAliases } from "../../engine/words.ts";

export const fieldAliases: FieldAliases = { treads: { surveyIds: "surveys", quizIds: "quizzes" } };

/** Within a step, each role and each named person can occur once. */
const keyOf = ({ type, particular }: Row) => (type === "particular" ? isRow(particular) && particular.userId : type) || undefined;

/** Only the type "particular" names a person. */
const readResponsible = (row: Row): Row => (row.type && row.type !== "particular" ? { ...row, particular: null } : row);

/** The first option has the highest number. */
const readChecklist = (checklist: Row): Row => ({
  ...checklist,
  options: eachRow(checklist.options, (option, place, all) => ({ ordering: all.length - place, ...option })),
});

/** Keeps only the properties that belong to the step's type. */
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

/** Lists of processes load all steps with their contents, so these are limited. */
const [mostSteps, mostParts] = [100, 2000];
const tooMany = {
  en: `A process has room for ${mostSteps} steps, and for ${mostParts} people, forms, tests and options in them`,
  ua: `Процес має місце для ${mostSteps} кроків, а в них — для ${mostParts} людей, опитувань, тестів і пунктів`,
  ru: `В процессе есть место для ${mostSteps} шагов, а в них — для ${mostParts} людей, опросов, тестов и пунктов`,
};

export function readBody({ treads, ...body }: Row): Row {
  if (treads === undefined) return body;
  if (Array.isArray(treads) && (treads.length > mostSteps || countEntries(treads) > mostSteps + mostParts))
    throw invalid({ treads: tooMany });
  return { ...body, treads: eachRow(treads, readTread) };
}
