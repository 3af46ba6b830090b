import { array, looseObject } from "valibot";
import type { Id } from "#common/api.ts";
import { surveyEvaluation, surveyEvaluationRespondent, type SurveyEvaluation } from "#common/records/surveyEvaluation.ts";
import { withFormRules } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { findScaleErrors } from "../../scale/scaleFaults.ts";
import type { EvaluationRows } from "./values.ts";

const words = "surveys.evaluations";
const place = "components.forms.validation";
const { name } = surveyEvaluationRespondent.fields;
const text = (key: string) => `${words}:${place}.${key}.required`;

/**
 * Creates the schema of the evaluation form. A reviewer is required if one of the surveys needs it, unless the stored evaluation has lost
 * its reviewer (`isLeft`).
 */
export const evaluationSchema = (isReviewed: (surveyIds: Id[]) => boolean | undefined, isLeft = false) =>
  withFormRules<Omit<SurveyEvaluation, keyof EvaluationRows> & EvaluationRows>(
    looseObject({
      ...recordSchema(surveyEvaluation, words).entries,
      respondents: array(recordSchema({ fields: { name } }, words, `${place}.respondents`)),
    }),
    ({ scale, respondents, responsibleId }) => [
      ...findScaleErrors(scale, `${words}:${place}`),
      ["respondents", "surveys:components.evaluationFormResponsibleField.validation.respondents.required", !respondents.length],
      ...respondents.map(({ surveyId }, index): [string, string, boolean] => [
        `respondents.${index}.surveyId`,
        text("respondents.survey"),
        !surveyId,
      ]),
      ["responsibleId", text("responsible"), !isLeft && !responsibleId && isReviewed(respondents.map(({ surveyId }) => surveyId))],
    ],
  );
