import { isSame } from "#core/lib/same.ts";
import type { ChangeRule } from "#kit/form/changeMarks.ts";
import { toHiringBody, toHiringForm, type HiringForm } from "../hiring/fields/hiringValues.ts";
import type { CandidateEntry, HiringEntry } from "../store.ts";

/** The form contains active hirings whose vacancy still exists. */
const isInForm = ({ status, vacancyId }: Pick<HiringEntry, "status" | "vacancyId">) => status === "active" && !!vacancyId;

export const toHiringForms = ({ linkedVacancies }: CandidateEntry) => (linkedVacancies ?? []).filter(isInForm).map(toHiringForm);

/** Returns the values that the user entered, without those that were filled in from the vacancy. */
function toldOf({ employmentIds, locationId, platformId, platformFee, candidateCashSalary, candidateCashCurrency }: HiringForm) {
  const told = { locationId, platformId, platformFee, candidateCashSalary, ...(candidateCashSalary && { candidateCashCurrency }) };
  return { ...Object.fromEntries(Object.entries(told).filter(([, value]) => value)), ...(employmentIds.length > 0 && { employmentIds }) };
}

/** A candidate cannot be in two active hirings for one vacancy: one that a colleague has started meanwhile is the same. */
function joinTwins(rows: HiringForm[]): HiringForm[] {
  const begun = new Map(rows.filter(({ id }) => !id).map((row) => [row.vacancyId, row]));
  const known = new Set(rows.filter(({ id }) => id).map(({ vacancyId }) => vacancyId));
  return rows.flatMap((row) => {
    if (!row.id) return known.has(row.vacancyId) ? [] : row;
    const twin = begun.get(row.vacancyId);
    return twin ? { ...row, ...toldOf(twin) } : row;
  });
}

/**
 * Returns the hirings for a request. The service deletes those that are missing, so hirings that the form does not show are included
 * unchanged. One that somebody else deleted is created again if it was edited here.
 */
export function toHiringBodies(rows: HiringForm[], item?: CandidateEntry | null): object[] {
  const stored = item?.linkedVacancies ?? [];
  const [known, held] = [stored, rows].map((hirings) => new Set(hirings.map(({ id }) => id)));
  const others = stored.filter((hiring) => !isInForm(hiring) && !held!.has(hiring.id));
  const present = rows.map(({ id, ...row }) => ({ ...row, ...(known!.has(id) && { id }) }) as HiringForm);
  return [...joinTwins(present).map(toHiringBody), ...others.map(({ id }) => ({ id }))];
}

/** Values that are filled in from the vacancy when a hiring starts. */
const follows = { stepId: "", employmentIds: [], locationId: "", candidateCashCurrency: "", closedAt: null, automationParams: [] };

/** Checks whether the user has edited hirings, ignoring values filled in from the vacancy. */
export const differAsHirings: ChangeRule = (value, initial) => {
  const [now, before] = [value, initial].map((list) => (list ?? []) as HiringForm[]) as [HiringForm[], HiringForm[]];
  const told = (row: HiringForm, index: number) => (before[index]!.stepId ? row : { ...row, ...follows });
  return now.length !== before.length || !isSame(now.map(told), before.map(told));
};
