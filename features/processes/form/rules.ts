import { array, looseObject } from "valibot";
import { process, processTread, processTreadChecklist, processTreadChecklistOption, type Process } from "#common/records/process.ts";
import { withFormRules, type FormError } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { TreadValues } from "./values.ts";

const place = "components.form.validation";
const words = `processes:${place}`;

const { name } = processTread.fields;
const { name: listName } = processTreadChecklist.fields;
const { text } = processTreadChecklistOption.fields;

const treadSchema = looseObject({
  ...recordSchema({ fields: { name } }, "processes", `${place}.tread`).entries,
  checklist: looseObject({
    // the name is only required in checklist steps, which is checked below
    ...recordSchema({ fields: { name: { ...listName, required: false } } }, "processes", `${place}.tread.checklist`).entries,
    options: array(recordSchema({ fields: { text } }, "processes", `${place}.tread.checklist.options`)),
  }),
});

/** Returns the errors of a step, which depend on its type and on who completes it. */
function faultsOf({ type, selfApproved, responsible, surveyIds, quizIds, checklist }: TreadValues, index: number): FormError[] {
  const at = `treads.${index}`;
  const isList = type === "checklist";
  return [
    [`${at}.type`, "processes:components.form.treads.validation.required", !type],
    [`${at}.responsible`, `${words}.responsibleRequired`, !selfApproved && !responsible.length],
    ...responsible.flatMap(({ type: kind, particular }, row): FormError[] => [
      [`${at}.responsible.${row}.type`, `${words}.responsible.type.required`, !kind],
      [
        `${at}.responsible.${row}.particular.userId`,
        `${words}.responsible.particular.user.required`,
        kind === "particular" && !particular.userId,
      ],
    ]),
    [`${at}.surveyIds`, `${words}.formRequired`, type === "form" && !surveyIds.length],
    [`${at}.quizIds`, `${words}.testRequired`, type === "test" && !quizIds.length],
    [`${at}.checklist.name`, `${words}.tread.checklist.name.required`, isList && !checklist.name],
    [`${at}.checklist.options`, `${words}.options.min`, isList && !checklist.options.length],
  ];
}

export const processSchema = withFormRules<Process & { treads: TreadValues[] }>(
  looseObject({ ...recordSchema(process, "processes", place).entries, treads: array(treadSchema) }),
  ({ treads }) => [["treads", `${words}.treadsRequired`, !treads.length], ...treads.flatMap(faultsOf)],
);
