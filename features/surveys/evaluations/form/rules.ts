/*
 * Builds the validation schema in two layers: field rules taken from the record definitions, and
 * form rules that look at several values at once. A form rule is a tuple of field path, message
 * key and a condition that is true when the rule is broken.
 */
import { array, looseObject } from "valibot";
import type { Id } from "#common/api.ts";
import { surveyEvaluation, surveyEvaluationRespondent, type SurveyEvaluation } from "#common/records/surveyEvaluation.ts";
import { withFormRules } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { findScaleErrors } from "../../scale/findScaleErrors.ts";
import type { EvaluationRows } from "./values.ts";

const namespace = "surveys.evaluations";
const keyPrefix = "components.forms.validation";
/**
 * The name is the one slot property checked by the record's own rules. A missing survey is an
 * empty `surveyId` in the form and is caught by a form rule instead.
 */
const { name } = surveyEvaluationRespondent.fields;
/**
 * For example, "responsible" becomes
 * `surveys.evaluations:components.forms.validation.responsible.required`.
 */
const requiredKey = (key: string) => `${namespace}:${keyPrefix}.${key}.required`;

/**
 * The check is passed as a function because its answer depends on the respondents being validated.
 * If it returns undefined, the condition of the reviewer rule is not true either.
 */
type SchemaOptions = { surveysNeedReviewer: (surveyIds: Id[]) => boolean | undefined; hasLostReviewer?: boolean };

/**
 * Creates the schema of the evaluation form. A reviewer is required if one of the surveys needs it, unless the stored evaluation has lost
 * its reviewer (`hasLostReviewer`).
 */
export const evaluationSchema = ({ surveysNeedReviewer, hasLostReviewer = false }: SchemaOptions) =>
  withFormRules<Omit<SurveyEvaluation, keyof EvaluationRows> & EvaluationRows>(
    looseObject({
      ...recordSchema(surveyEvaluation, namespace).entries,
      respondents: array(recordSchema({ fields: { name } }, namespace, `${keyPrefix}.respondents`)),
    }),
    ({ scale, respondents, responsibleId }) => [
      ...findScaleErrors(scale, `${namespace}:${keyPrefix}`),
      ["respondents", "surveys:components.evaluationFormResponsibleField.validation.respondents.required", !respondents.length],
      ...respondents.map(({ surveyId }, index): [string, string, boolean] => [
        `respondents.${index}.surveyId`,
        requiredKey("respondents.survey"),
        !surveyId,
      ]),
      [
        "responsibleId",
        requiredKey("responsible"),
        !hasLostReviewer && !responsibleId && surveysNeedReviewer(respondents.map(({ surveyId }) => surveyId)),
      ],
    ],
  );
