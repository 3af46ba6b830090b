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
import { withFormRules, type FormError } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { QuestionValues } from "../../questions/questions.ts";
import { findScaleErrors } from "../../scale/scaleFaults.ts";
import { toSent, type SurveyRows } from "./values.ts";

const place = "components.forms.validation";
const words = `surveys:${place}`;

const { question, fieldType } = surveysField.fields;
const { text } = surveysOption.fields;
const { label } = surveysFieldGridOption.fields;
const { name, description } = surveysApplicationBlock.fields;
const { filesLimit } = surveysApplicationBlockField.fields;

const labels = (side: string) => array(recordSchema({ fields: { label } }, "surveys", `${place}.fields.grid.${side}`));
const questionSchema = looseObject({
  ...recordSchema({ fields: { question, fieldType } }, "surveys", `${place}.fields`).entries,
  options: array(recordSchema({ fields: { text } }, "surveys", `${place}.fields.options`)),
  grid: nullable(looseObject({ columns: labels("columns"), rows: labels("rows") })),
});
const blockSchema = looseObject({
  ...recordSchema({ fields: { name, description } }, "surveys", place).entries,
  applicationBlockFields: array(recordSchema({ fields: { filesLimit } }, "surveys", place)),
});

/** Returns the errors of a question, which depend on its kind and on the type of the survey. */
function faultsOf({ fieldType: kind, options, grid, skillId }: QuestionValues, index: number, type: string): FormError[] {
  const at = `fields.${index}`;
  return [
    [`${at}.options`, `${words}.fields.options.min`, isGroup(kind) && !options.length],
    [`${at}.grid.columns`, `${words}.fields.grid.columns.min`, grid && !grid.columns.length],
    [`${at}.grid.rows`, `${words}.fields.grid.rows.min`, grid && !grid.rows.length],
    [`${at}.skillId`, `${words}.fields.skill.required`, type === "evaluation" && !skillId],
  ];
}

/**
 * Creates the schema of the survey form. A reviewer is required if answers need one, unless the stored survey has lost its reviewer
 * (`isLeft`).
 */
export const surveySchema = (isLeft: boolean) =>
  pipe(
    withFormRules<Omit<Survey, keyof SurveyRows> & SurveyRows>(
      looseObject({
        ...recordSchema(survey, "surveys").entries,
        fields: array(questionSchema),
        applicationBlocks: array(blockSchema),
      }),
      ({ type, scale, fields, responsibleId }) => [
        ...(type === "survey" ? findScaleErrors(scale, words) : []),
        ["fields", `${words}.fields.required`, !fields.length],
        ...fields.flatMap((entry, index) => faultsOf(entry, index, type)),
        [
          "responsibleId",
          `${words}.responsible.required`,
          type === "survey" && !isLeft && !responsibleId && fields.some(({ verify }) => verify),
        ],
      ],
    ),
    transform(toSent),
  ) as unknown as GenericSchema<any, Record<string, unknown>>;
