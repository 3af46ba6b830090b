/*
 * Builds the validation of the process form in two layers. The schema checks single texts by
 * reusing the field definitions of the records, and `errorsOf` adds the rules that compare several
 * values of a step. `withFormRules` joins both, with each rule given as a field path, a text key
 * and a condition that is true when the value is wrong.
 */
import { array, looseObject } from "valibot";
import { process, processTread, processTreadChecklist, processTreadChecklistOption, type Process } from "#common/records/process.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { TreadValues } from "./values.ts";

const textPath = "components.form.validation";
/**
 * Rules need the full key with its namespace, whereas `recordSchema` takes the namespace as a
 * separate argument and gets the bare `textPath`.
 */
const errorTexts = `processes:${textPath}`;

const { name: stepName } = processTread.fields;
const { name: checklistName } = processTreadChecklist.fields;
const { text: optionText } = processTreadChecklistOption.fields;

/**
 * Loose objects keep properties that are not listed, such as `type`, `responsible` and
 * `surveyIds`, which a plain `object` would drop from the result. `checklist` must be present in
 * steps of every type, which `newTread` ensures with an empty one.
 */
const treadSchema = looseObject({
  ...recordSchema({ fields: { name: stepName } }, "processes", `${textPath}.tread`).entries,
  checklist: looseObject({
    // the name is only required in checklist steps, which is checked below
    ...recordSchema({ fields: { name: { ...checklistName, required: false } } }, "processes", `${textPath}.tread.checklist`).entries,
    options: array(recordSchema({ fields: { text: optionText } }, "processes", `${textPath}.tread.checklist.options`)),
  }),
});

/** Returns the errors of a step, which depend on its type and on who completes it. */
function errorsOf({ type, selfApproved, responsible, surveyIds, quizIds, checklist }: TreadValues, index: number): FormError[] {
  // Must match the names of the inputs, or the message would not appear at its field. A third step
  // of type "form" without surveys gives an error at `treads.2.surveyIds`.
  const path = `treads.${index}`;
  const isChecklist = type === "checklist";
  return [
    [`${path}.type`, "processes:components.form.treads.validation.required", !type],
    [`${path}.responsible`, `${errorTexts}.responsibleRequired`, !selfApproved && !responsible.length],
    ...responsible.flatMap(({ type: kind, particular }, row): FormError[] => [
      [`${path}.responsible.${row}.type`, `${errorTexts}.responsible.type.required`, !kind],
      [
        `${path}.responsible.${row}.particular.userId`,
        `${errorTexts}.responsible.particular.user.required`,
        kind === "particular" && !particular.userId,
      ],
    ]),
    [`${path}.surveyIds`, `${errorTexts}.formRequired`, type === "form" && !surveyIds.length],
    [`${path}.quizIds`, `${errorTexts}.testRequired`, type === "test" && !quizIds.length],
    [`${path}.checklist.name`, `${errorTexts}.tread.checklist.name.required`, isChecklist && !checklist.name],
    [`${path}.checklist.options`, `${errorTexts}.options.min`, isChecklist && !checklist.options.length],
  ];
}

/**
 * `treads` comes after the spread so that this step schema replaces an entry of the same name from
 * the record. With no steps, `flatMap` adds nothing and the error at `treads` is the only one from
 * the rules.
 */
export const processSchema = withFormRules<Process & { treads: TreadValues[] }>(
  looseObject({ ...recordSchema(process, "processes", textPath).entries, treads: array(treadSchema) }),
  ({ treads }) => [["treads", `${errorTexts}.treadsRequired`, !treads.length], ...treads.flatMap(errorsOf)],
);
