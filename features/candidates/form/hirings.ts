import { isSame } from "#core/lib/same.ts";
import type { ChangeRule } from "#kit/form/dirtyState.ts";
import { toHiringBody, toHiringForm, type HiringForm } from "../hiring/fields/hiringValues.ts";
import type { CandidateEntry, HiringEntry } from "../store.ts";

/** The form contains active hirings whose vacancy still exists. */
const isInForm = ({ status, vacancyId }: Pick<HiringEntry, "status" | "vacancyId">) => status === "active" && !!vacancyId;

export const toHiringForms = ({ linkedVacancies }: CandidateEntry) => (linkedVacancies ?? []).filter(isInForm).map(toHiringForm);

/** Returns the values that the user entered, without those that were filled in from the vacancy. */
function enteredValues({ employmentIds, locationId, platformId, platformFee, candidateCashSalary, candidateCashCurrency }: HiringForm) {
  const values = { locationId, platformId, platformFee, candidateCashSalary, ...(candidateCashSalary && { candidateCashCurrency }) };
  return { ...Object.fromEntries(Object.entries(values).filter(([, value]) => value)), ...(employmentIds.length > 0 && { employmentIds }) };
}

/** A candidate can have one active hiring for each vacancy, so a new one is merged with one that a colleague started meanwhile. */
function mergeDuplicates(rows: HiringForm[]): HiringForm[] {
  const newRows = new Map(rows.filter(({ id }) => !id).map((row) => [row.vacancyId, row]));
  const existingVacancies = new Set(rows.filter(({ id }) => id).map(({ vacancyId }) => vacancyId));
  return rows.flatMap((row) => {
    if (!row.id) return existingVacancies.has(row.vacancyId) ? [] : row;
    const newRow = newRows.get(row.vacancyId);
    return newRow ? { ...row, ...enteredValues(newRow) } : row;
  });
}

/**
 * Returns the hirings for a request. The service deletes hirings that are missing in the request, so those that the form does not show are
 * included unchanged. A hiring that another user has deleted is created again.
 */
export function toHiringBodies(rows: HiringForm[], item?: CandidateEntry | null): object[] {
  const stored = item?.linkedVacancies ?? [];
  const storedIds = new Set(stored.map(({ id }) => id));
  const formIds = new Set(rows.map(({ id }) => id));
  const hiddenHirings = stored.filter((hiring) => !isInForm(hiring) && !formIds.has(hiring.id));
  const rowsWithStoredIds = rows.map(({ id, ...row }) => (id && storedIds.has(id) ? { ...row, id } : row));
  return [...mergeDuplicates(rowsWithStoredIds).map(toHiringBody), ...hiddenHirings.map(({ id, vacancyId }) => ({ id, vacancyId }))];
}

/** Empty values for everything that the form sets itself when a vacancy is selected for a new hiring. */
const emptyDefaults = { stepId: "", employmentIds: [], locationId: "", candidateCashCurrency: "", closedAt: null, automationParams: [] };

/** Checks whether the user has edited hirings, ignoring the values that the form sets itself. */
export const haveHiringsChanged: ChangeRule = (value, initial) => {
  const now = (value ?? []) as HiringForm[];
  const before = (initial ?? []) as HiringForm[];
  const wasStarted = (index: number) => !!before[index]!.stepId;
  const withoutDefaults = (row: HiringForm, index: number) => (wasStarted(index) ? row : { ...row, ...emptyDefaults });
  return now.length !== before.length || !isSame(now.map(withoutDefaults), before.map(withoutDefaults));
};
