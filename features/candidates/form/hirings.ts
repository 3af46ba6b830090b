import { isSame } from "#core/lib/same.ts";
import type { ChangeRule } from "#kit/form/changeMarks.ts";
import { toHiringBody, toHiringForm, type HiringForm } from "../hiring/fields/hiringValues.ts";
import type { CandidateEntry, HiringEntry } from "../store.ts";

/** Hirings that go on are in the form. Archived ones are not, nor those whose vacancy is deleted. */
const isInForm = ({ status, vacancyId }: Pick<HiringEntry, "status" | "vacancyId">) => status === "active" && !!vacancyId;

export const toHiringForms = ({ linkedVacancies }: CandidateEntry) => (linkedVacancies ?? []).filter(isInForm).map(toHiringForm);

/** What was told of a hiring, without what its vacancy filled in by itself. */
function toldOf({ employmentIds, locationId, platformId, platformFee, candidateCashSalary, candidateCashCurrency }: HiringForm) {
  const told = { locationId, platformId, platformFee, candidateCashSalary, ...(candidateCashSalary && { candidateCashCurrency }) };
  return { ...Object.fromEntries(Object.entries(told).filter(([, value]) => value)), ...(employmentIds.length > 0 && { employmentIds }) };
}

/** Nobody is hired twice at once for one vacancy: one that a colleague has begun there meanwhile is the same. */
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
 * The hirings of a request, which always come whole: one that is missing is deleted. Those that the form does not show
 * keep all they have. One that somebody else has deleted meanwhile begins anew, if it was changed here.
 */
export function toHiringBodies(rows: HiringForm[], item?: CandidateEntry | null): object[] {
  const stored = item?.linkedVacancies ?? [];
  const [known, held] = [stored, rows].map((hirings) => new Set(hirings.map(({ id }) => id)));
  const others = stored.filter((hiring) => !isInForm(hiring) && !held!.has(hiring.id));
  const present = rows.map(({ id, ...row }) => ({ ...row, ...(known!.has(id) && { id }) }) as HiringForm);
  return [...joinTwins(present).map(toHiringBody), ...others.map(({ id }) => ({ id }))];
}

/** What a vacancy fills in by itself, as soon as a hiring on it begins. */
const follows = { stepId: "", employmentIds: [], locationId: "", candidateCashCurrency: "", closedAt: null, automationParams: [] };

/** Whether somebody has changed hirings: one that only the vacancy has filled in is as it was. */
export const differAsHirings: ChangeRule = (value, initial) => {
  const [now, before] = [value, initial].map((list) => (list ?? []) as HiringForm[]) as [HiringForm[], HiringForm[]];
  const told = (row: HiringForm, index: number) => (before[index]!.stepId ? row : { ...row, ...follows });
  return now.length !== before.length || !isSame(now.map(told), before.map(told));
};
