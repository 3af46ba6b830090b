import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { keysForSubject, resultKeys, runKeys, subjectOf, type KeysByKind, type Subject } from "#common/permissions/surveyKeys.ts";
import type { PermissionQuery } from "#core/session/can.ts";

// Checks who may open, rate and delete results. The service enforces these rules; the client only hides what is not allowed.

export type Viewer = { id: Id | null; can: (query: PermissionQuery) => boolean };
type Responsible = { responsibleId?: Id | null };
type Result = Subject & { survey?: Responsible | null };
type Run = Responsible & Parameters<typeof subjectOf>[0];

const hasPermission = ({ can }: Viewer, keys: KeysByKind, subject: Subject) =>
  can({ required: keysForSubject(keys, subject), compare: "some" });
const isAmong = ({ id }: Viewer, ...people: (Id | null | undefined)[]) => !!id && people.includes(id);

/** Checks whether the user may open a result: with the permission, as its respondent or as its reviewer. */
export const canOpenResult = (result: Result, viewer: Viewer) =>
  hasPermission(viewer, resultKeys.read, result) || isAmong(viewer, result.userId, result.survey?.responsibleId);

/** Checks whether the user may change the review status of a result. Respondents may only if they are the reviewer. */
export const canReview = (result: Result, run: Run | null | undefined, viewer: Viewer) =>
  isAmong(viewer, result.userId) ? isAmong(viewer, (run ?? result.survey)?.responsibleId) : canOpenResult(result, viewer);

export const canOpenRun = (run: Run, viewer: Viewer) =>
  hasPermission(viewer, runKeys.read, subjectOf(run)) || isAmong(viewer, run.responsibleId);

const assignPermissions: Permission[] = ["surveys.candidates.assign", "surveys.users.other.assign"];

/** Checks whether the user may rate an evaluation run. Its responsible person reviews the answers to all of its surveys. */
export const canRateRun = (run: Run, viewer: Viewer) =>
  isAmong(viewer, run.responsibleId) || hasPermission(viewer, runKeys.rate, subjectOf(run));

/** Checks whether the user may rate answers: as the reviewer, or with a permission to assign surveys. */
export function canRateAnswers(result: Result, run: Run | null | undefined, viewer: Viewer) {
  if (viewer.can({ required: assignPermissions, compare: "some" })) return true;
  return run ? canRateRun(run, viewer) : isAmong(viewer, result.survey?.responsibleId);
}

const deleteOwnPermission: Permission = "surveys.results.self.delete";
/** With any of these permissions, the user may delete some of the results. */
export const deletionKeys: Permission[] = [deleteOwnPermission, ...Object.values(resultKeys.delete)];

export const canDeleteResult = (result: Subject, viewer: Viewer) =>
  isAmong(viewer, result.userId) ? viewer.can(deleteOwnPermission) : hasPermission(viewer, resultKeys.delete, result);
