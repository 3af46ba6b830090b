import type { Row } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { countEntries, mapRows, isRow, rowOf, withoutDuplicates } from "../../engine/rows.ts";
import type { FieldAliases } from "../../engine/fieldAliases.ts";

export const fieldAliases: FieldAliases = { treads: { surveyIds: "surveys", quizIds: "quizzes" } };

/** Returns the role or the person that a row names, which can occur once in a step. Incomplete rows name none and are rejected later. */
const responsibleKeyOf = ({ type, particular }: Row) => (type === "particular" ? rowOf(particular).userId : type) || undefined;

/** Removes the person from roles such as "supervisor": only the type "particular" names one. */
const readResponsible = (row: Row): Row => (row.type && row.type !== "particular" ? { ...row, particular: null } : row);

/** Numbers the options in descending order: the first has the highest `ordering`. */
const readChecklist = (checklist: Row): Row => ({
  ...checklist,
  options: mapRows(checklist.options, (option, index, all) => ({ ordering: all.length - index, ...option })),
});

/** Keeps only the properties that belong to the step's type. */
function readTread({ responsible, surveys, quizzes, checklist, ...row }: Row): Row {
  const onlyFor = (type: string, sent: unknown, emptyValue: unknown) => (row.type && row.type !== type ? emptyValue : sent);
  return {
    ...row,
    responsible: mapRows(withoutDuplicates(responsible, responsibleKeyOf), readResponsible),
    surveys: onlyFor("form", surveys, []),
    quizzes: onlyFor("test", quizzes, []),
    checklist: onlyFor("checklist", isRow(checklist) ? readChecklist(checklist) : checklist, null),
  };
}

/** Limits of a process template, since its page loads all steps with their contents at once. */
const [maxSteps, maxEntries] = [100, 2000];
const tooMany = {
  en: `A process has room for ${maxSteps} steps, and for ${maxEntries} people, forms, tests and options in them`,
  ua: `Процес має місце для ${maxSteps} кроків, а в них — для ${maxEntries} людей, опитувань, тестів і пунктів`,
  ru: `В процессе есть место для ${maxSteps} шагов, а в них — для ${maxEntries} людей, опросов, тестов и пунктов`,
};

export function readBody({ treads, ...body }: Row): Row {
  if (treads === undefined) return body;
  // `countEntries` also counts the steps.
  if (Array.isArray(treads) && (treads.length > maxSteps || countEntries(treads) > maxSteps + maxEntries))
    throw invalidFields({ treads: tooMany });
  return { ...body, treads: mapRows(treads, readTread) };
}
