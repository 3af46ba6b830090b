import type { Id, Records } from "#common/api.ts";
import type { Survey, SurveyField } from "#common/records/survey.ts";
import type { Scale } from "#common/scales.ts";
import { toScaleValue, toSentScale } from "../../scale/values.ts";
import type { SurveyEvaluationEntry } from "../../store.ts";

/** Form values of a respondent slot. */
export type RespondentValues = { id?: Id; name: string; required: boolean; surveyId: Id; note: string };

/** Form values that differ from the record's own properties. */
export type EvaluationRows = { scale: Scale | null; respondents: RespondentValues[] };

export const newRespondent: RespondentValues = { name: "", required: true, surveyId: "", note: "" };

/** Converts the scale and the respondents of an evaluation to form values. Respondents of a copy have no ids yet. */
export const toEvaluationFormValues = ({ scale, respondents }: SurveyEvaluationEntry, { isCopy }: { isCopy: boolean }): EvaluationRows => ({
  scale: toScaleValue(scale),
  respondents: (respondents ?? []).map(({ id, name, required, survey, note }) => ({
    ...(!isCopy && { id }),
    name,
    required: !!required,
    // a deleted survey has to be replaced
    surveyId: survey?.id ?? "",
    note: note ?? "",
  })),
});

/** Checks whether answers to surveys need a reviewer. Returns undefined if some of the questions are not loaded. */
export function surveysNeedReviewer({ survey = {}, surveysField = {} }: Records, surveyIds: Id[]): boolean | undefined {
  const questionIdLists = surveyIds.map((id) => (survey[id] as unknown as (Survey & { fields?: Id[] }) | undefined)?.fields);
  const needsReview = (questionId: Id) => !!(surveysField[questionId] as unknown as SurveyField | undefined)?.verify;
  if (questionIdLists.some((ids) => ids?.some(needsReview))) return true;
  return questionIdLists.every((ids) => ids !== undefined) ? false : undefined;
}

type Body = Record<string, unknown> & Partial<EvaluationRows>;

type PayloadOptions = { isNew: boolean; needsReviewer: boolean | undefined };

/** Converts form values to the request. The reviewer is removed if answers need none, and left unchanged if that is unknown. */
export function toEvaluationPayload({ responsibleId, respondents = [], scale, ...values }: Body, { isNew, needsReviewer }: PayloadOptions) {
  return {
    ...values,
    // the scale cannot be changed later, since results depend on it
    ...(isNew && { scale: scale && toSentScale(scale) }),
    respondents: respondents.map((respondent, ordering) => ({ ...respondent, ordering })),
    ...(needsReviewer !== undefined && { responsible: needsReviewer ? responsibleId : null }),
  };
}
