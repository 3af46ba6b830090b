import type { Id } from "#common/api.ts";
import type { SurveyEvaluateeField } from "#common/records/surveyEvaluation.ts";
import { looseObject } from "valibot";
import { withFormRules } from "#kit/form/formRules.ts";
import type { SurveyEvaluationEntry } from "../../store.ts";
import type { Assignment } from "../requests.ts";

export type RespondentSlot = {
  id: Id;
  name: string;
  note?: string | null;
  required: boolean;
  /** Null if the survey was deleted. */
  surveyId: Id | null;
  surveyName?: string;
  userId: Id;
};
export type AssignValues = {
  /** Id of the evaluated person. */
  entityId: Id;
  respondents: RespondentSlot[];
};

const texts = "surveys:modals.evaluationAssign.validation";

/** Returns the respondent slots of an evaluation, without selected employees. */
export const respondentSlotsOf = ({ respondents }: SurveyEvaluationEntry): RespondentSlot[] =>
  (respondents ?? []).map(({ id, name, note, required, surveyId, survey }) => ({
    id,
    name,
    note,
    required: !!required,
    surveyId: survey ? surveyId : null,
    surveyName: survey?.name,
    userId: "",
  }));

/** Returns the current respondent slots after a reload. Selected employees are kept where the slot still uses the same survey. */
export const updateRespondentSlots = (evaluation: SurveyEvaluationEntry, current: RespondentSlot[]): RespondentSlot[] =>
  respondentSlotsOf(evaluation).map((slot) => ({
    ...slot,
    userId: current.find(({ id, surveyId }) => id === slot.id && surveyId === slot.surveyId)?.userId ?? "",
  }));

export const hasMissingSurvey = (respondents: RespondentSlot[]) => respondents.some(({ surveyId }) => !surveyId);

export const assignSchema = withFormRules<AssignValues>(looseObject({}), ({ entityId, respondents }) => [
  ["entityId", `${texts}.evaluatee.required`, !entityId],
  ...respondents.map(({ required, userId }, index): [string, string, boolean] => [
    `respondents.${index}.userId`,
    `${texts}.respondent.required`,
    required && !userId,
  ]),
  // if no slot is required, at least one needs an employee
  ["respondents.root", `${texts}.respondents.min`, !respondents.some(({ required, userId }) => required || userId)],
]);

export const toAssignment = ({ entityId, respondents }: AssignValues, entityType: SurveyEvaluateeField): Assignment => ({
  evaluable: { entityId, entityType },
  respondents: respondents.map(({ surveyId, userId }, ordering) => ({ surveyId: surveyId!, ordering, ...(userId && { userId }) })),
});
