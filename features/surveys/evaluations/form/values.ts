import type { Id, Records } from "#common/api.ts";
import type { Survey, SurveyField } from "#common/records/survey.ts";
import type { Scale } from "#common/scales.ts";
import type { SurveyEvaluationEntry } from "../../store.ts";

/** A place for somebody who answers. */
export type RespondentValues = { id?: Id; name: string; required: boolean; surveyId: Id; note: string };

/** What the form holds besides the evaluation's own fields. */
export type EvaluationRows = { scale: Scale | null; respondents: RespondentValues[] };

export const newRespondent: RespondentValues = { name: "", required: true, surveyId: "", note: "" };

/** The rows of an evaluation as its form holds them. A copy gets rows of its own. */
export const toEvaluationFormValues = ({ scale, respondents }: SurveyEvaluationEntry, isCopy: boolean): EvaluationRows => ({
  scale: scale ? { type: scale.type, payload: scale.payload } : null,
  respondents: (respondents ?? []).map(({ id, name, required, survey, note }) => ({
    ...(!isCopy && { id }),
    name,
    required: !!required,
    // a form that was deleted has to be replaced
    surveyId: survey?.id ?? "",
    note: note ?? "",
  })),
});

/** Whether somebody has to rate answers to these forms. Nobody knows as long as one's questions have not come. */
export function needsReviewer({ survey = {}, surveysField = {} }: Records, surveyIds: Id[]): boolean | undefined {
  const questions = surveyIds.map((id) => (survey[id] as unknown as (Survey & { fields?: Id[] }) | undefined)?.fields);
  const isRated = questions.some((ids) => ids?.some((id) => (surveysField[id] as unknown as SurveyField | undefined)?.verify));
  return isRated || (questions.every((ids) => !!ids) ? false : undefined);
}

type Body = Record<string, unknown> & Partial<EvaluationRows>;

/** The responsible person goes along where answers need one, and goes where none do; what nobody knows stays as it is. */
export function toEvaluationPayload({ responsibleId, respondents = [], scale, ...values }: Body, isNew: boolean, isReviewed?: boolean) {
  return {
    ...values,
    ...(isNew && { scale }),
    respondents: respondents.map((place, ordering) => ({ ...place, ordering })),
    ...(isReviewed !== undefined && { responsible: isReviewed ? responsibleId : null }),
  };
}
