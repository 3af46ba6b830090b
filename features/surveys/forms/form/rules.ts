/*
 * Builds the schema that validates the survey form and converts its values for the request. Rules
 * for single properties come from the shared record definitions, and withFormRules adds those that
 * compare several values, such as the survey's type with its questions. The conversion is the last
 * step of the pipe and runs only on valid values, so the output has the shape of toRequestValues,
 * not that of the form.
 */
import { array, looseObject, nullable, pipe, transform, type GenericSchema } from "valibot";
import {
  isGroup,
  survey,
  surveysApplicationBlock,
  surveysApplicationBlockField,
  surveysField,
  surveysFieldGridOption,
  surveysOption,
  type Survey,
} from "#common/records/survey.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { hasScaleAndReviewer, type QuestionValues } from "../../questions/questions.ts";
import { findScaleErrors } from "../../scale/findScaleErrors.ts";
import { toRequestValues, type SurveyRows } from "./values.ts";

/**
 * recordSchema receives the "surveys" namespace as a separate argument, so this prefix omits it;
 * the form rules below need the full key from errorTexts.
 */
const keyPrefix = "components.forms.validation";
const errorTexts = `surveys:${keyPrefix}`;

/**
 * Only these properties are taken from the records, because the rows of the form differ from the
 * stored ones in their other properties.
 */
const { question, fieldType } = surveysField.fields;
const { text } = surveysOption.fields;
const { label } = surveysFieldGridOption.fields;
const { name, description } = surveysApplicationBlock.fields;
const { filesLimit } = surveysApplicationBlockField.fields;

/**
 * Columns and rows follow the same label rule; the side only selects the error text.
 */
const labels = (side: string) => array(recordSchema({ fields: { label } }, "surveys", `${keyPrefix}.fields.grid.${side}`));
/**
 * A loose object keeps properties that are not listed, such as id, verify and skillId. A plain one
 * would drop them, and both the rules below and the request values need them. The grid is null for
 * questions of other kinds.
 */
const questionSchema = looseObject({
  ...recordSchema({ fields: { question, fieldType } }, "surveys", `${keyPrefix}.fields`).entries,
  options: array(recordSchema({ fields: { text } }, "surveys", `${keyPrefix}.fields.options`)),
  grid: nullable(looseObject({ columns: labels("columns"), rows: labels("rows") })),
});
/**
 * Loose for the same reason: visible, type and originalName have to survive validation.
 */
const blockSchema = looseObject({
  ...recordSchema({ fields: { name, description } }, "surveys", keyPrefix).entries,
  applicationBlockFields: array(recordSchema({ fields: { filesLimit } }, "surveys", keyPrefix)),
});

/** Returns the errors of a question, which depend on its kind and on the type of the survey. */
function questionErrors({ fieldType: kind, options, grid, skillId }: QuestionValues, index: number, type: string): FormError[] {
  // The index ties an error to its row, so a third question without options reports at
  // "fields.2.options".
  const path = `fields.${index}`;
  // Each entry holds a path, a text key and a condition that is truthy when the error applies. For
  // a question without a grid, both grid conditions are null and report nothing.
  return [
    [`${path}.options`, `${errorTexts}.fields.options.min`, isGroup(kind) && !options.length],
    [`${path}.grid.columns`, `${errorTexts}.fields.grid.columns.min`, grid && !grid.columns.length],
    [`${path}.grid.rows`, `${errorTexts}.fields.grid.rows.min`, grid && !grid.rows.length],
    [`${path}.skillId`, `${errorTexts}.fields.skill.required`, type === "evaluation" && !skillId],
  ];
}

/**
 * Creates the schema of the survey form. A reviewer is required if answers need one, unless the stored survey has lost its reviewer
 * (`hasLostReviewer`).
 */
export const surveySchema = ({ hasLostReviewer }: { hasLostReviewer: boolean }) =>
  pipe(
    withFormRules<Omit<Survey, keyof SurveyRows> & SurveyRows>(
      looseObject({
        ...recordSchema(survey, "surveys").entries,
        fields: array(questionSchema),
        applicationBlocks: array(blockSchema),
      }),
      ({ type, scale, fields, responsibleId }) => [
        ...(hasScaleAndReviewer(type) ? findScaleErrors(scale, errorTexts) : []),
        ["fields", `${errorTexts}.fields.required`, !fields.length],
        ...fields.flatMap((entry, index) => questionErrors(entry, index, type)),
        [
          "responsibleId",
          `${errorTexts}.responsible.required`,
          hasScaleAndReviewer(type) && fields.some(({ verify }) => verify) && !responsibleId && !hasLostReviewer,
        ],
      ],
    ),
    transform(toRequestValues),
  ) as unknown as GenericSchema<any, Record<string, unknown>>;
