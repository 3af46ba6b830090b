import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { isRating } from "#common/scales.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import type { SurveyResultEntry } from "../store.ts";

export type AnswerEntry = NonNullable<SurveyResultEntry["answers"]>[number];

type Viewer = { id: Id | null; can: (query: PermissionQuery) => boolean };

/** Who answered; nobody where the form asks for no names. */
export const respondentOf = ({ candidate, user }: Pick<SurveyResultEntry, "candidate" | "user">) => candidate ?? user;

export const kindOfRespondent = ({ candidate, user }: Pick<SurveyResultEntry, "candidate" | "user">) =>
  candidate ? "candidate" : user ? "user" : undefined;

/** The evaluation that the answers belong to. */
export const runOf = ({ evaluationResultRespondents }: SurveyResultEntry) => evaluationResultRespondents?.[0]?.evaluationResults;

/** All answers in their order, once they have come with what was answered: lists know only how many there are to rate. */
export const answersOf = ({ answers }: SurveyResultEntry) =>
  answers?.every(({ question }) => question !== undefined) ? answers.toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0)) : undefined;

/** What somebody has to rate, or has rated. */
export const answersToRate = ({ answers }: SurveyResultEntry) => (answers ?? []).filter(({ verify }) => verify);

export const ratingsOf = ({ answers }: SurveyResultEntry) => (answers ?? []).map(({ rating }) => rating).filter(isRating);

const toRate: Permission[] = ["surveys.candidates.assign", "surveys.users.other.assign"];

export function mayRate(result: SurveyResultEntry, { id, can }: Viewer) {
  const run = runOf(result);
  // an evaluation names whoever is responsible for all of its forms
  const { responsibleId } = run ?? result.survey ?? {};
  const verification = run?.evaluatee_candidateId
    ? "surveys.evaluation.results.candidate.verification"
    : "surveys.evaluation.results.user.verification";
  return (
    answersToRate(result).length > 0 &&
    (can({ required: toRate, compare: "some" }) || (!!id && responsibleId === id) || (!!run && can(verification)))
  );
}

const deletion = {
  own: "surveys.results.self.delete",
  candidate: "surveys.results.candidates.delete",
  user: "surveys.results.users.delete",
} as const;
/** Each opens some results to deletion. */
export const deletionKeys: Permission[] = Object.values(deletion);

/** What nobody is known to have answered may be anybody's. */
export function mayDelete({ candidateId, userId }: Pick<SurveyResultEntry, "candidateId" | "userId">, { id, can }: Viewer) {
  if (candidateId) return can(deletion.candidate);
  if (userId) return can(userId === id ? deletion.own : deletion.user);
  return can({ required: [deletion.candidate, deletion.user], compare: "some" });
}
