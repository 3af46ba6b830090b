import type { Id } from "#common/api.ts";
import { isSame } from "#core/lib/same.ts";
import type { ChangeRule } from "#kit/form/changeMarks.ts";
import { toHiringBody, toHiringForm, type HiringForm } from "../hiring/fields/hiringValues.ts";
import type { CandidateEntry } from "../store.ts";

/** The hirings that go on. The others are in no form. */
export const toHiringForms = ({ linkedVacancies }: CandidateEntry) =>
  (linkedVacancies ?? []).filter(({ status }) => status === "active").map(toHiringForm);

/**
 * The hirings of a request, which always come whole: one that is missing is deleted. The archived ones keep all they
 * have. One that somebody else has deleted meanwhile begins anew, if it was changed here.
 */
export function toHiringBodies(rows: HiringForm[], item?: CandidateEntry | null): object[] {
  const stored = new Map(item?.linkedVacancies?.map((hiring) => [hiring.id, hiring.status]));
  const held = new Set(rows.map(({ id }) => id));
  const archived = [...stored].filter(([id, status]) => status === "archived" && !held.has(id));
  return [
    ...rows.map(({ id, ...row }) => toHiringBody({ ...row, ...(stored.has(id as Id) && { id }) })),
    ...archived.map(([id]) => ({ id })),
  ];
}

/** What a vacancy fills in by itself, as soon as a hiring on it begins. */
const follows = { stepId: "", employmentIds: [], locationId: "", candidateCashCurrency: "", closedAt: null, automationParams: [] };

/** Whether somebody has changed hirings: one that only the vacancy has filled in is as it was. */
export const differAsHirings: ChangeRule = (value, initial) => {
  const [now, before] = [value, initial].map((list) => (list ?? []) as HiringForm[]) as [HiringForm[], HiringForm[]];
  const told = (row: HiringForm, index: number) => (before[index]!.stepId ? row : { ...row, ...follows });
  return now.length !== before.length || !isSame(now.map(told), before.map(told));
};
