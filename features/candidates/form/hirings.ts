import type { Id } from "#common/api.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { AutomationAnswer } from "#features/automations/public.ts";
import { toDay } from "#kit/form/day.ts";
import type { CandidateEntry, HiringEntry } from "../store.ts";

/** A hiring as the candidate's form holds it. */
export type HiringRow = {
  /** That of a hiring that is stored. */
  id?: Id;
  vacancyId: Id;
  /** Where a new hiring begins, and where another one stands. */
  stepId: Id;
  employmentIds?: Id[];
  locationId: Id;
  platformId: Id;
  platformFee: string;
  candidateCashSalary: string;
  candidateCashCurrency: string;
  closedAt: DateValue;
  automationParams?: AutomationAnswer[];
};

export const newHiring: HiringRow = {
  vacancyId: "",
  stepId: "",
  locationId: "",
  platformId: "",
  platformFee: "",
  candidateCashSalary: "",
  candidateCashCurrency: "USD",
  closedAt: null,
};

const toRow = (hiring: HiringEntry): HiringRow => ({
  id: hiring.id,
  vacancyId: hiring.vacancyId ?? "",
  stepId: hiring.currentStepId ?? "",
  employmentIds: (hiring.employments ?? []).map(({ id }) => id),
  locationId: hiring.locationId ?? "",
  platformId: hiring.platformId ?? "",
  platformFee: hiring.platformFee ?? "",
  candidateCashSalary: hiring.candidateCashSalary ?? "",
  candidateCashCurrency: hiring.candidateCashCurrency ?? "",
  closedAt: hiring.closedAt,
});

/** The hirings that go on. The others are in no form. */
export const toHiringRows = ({ linkedVacancies }: CandidateEntry) =>
  (linkedVacancies ?? []).filter(({ status }) => status === "active").map(toRow);

/**
 * The hirings of a request, which always come whole: one that is missing is deleted. Those that are stored keep their
 * steps, and the archived ones all they have.
 */
export function toHiringBodies(rows: HiringRow[], item?: CandidateEntry | null) {
  const stored = new Map(item?.linkedVacancies?.map((hiring) => [hiring.id, hiring]));
  const shown = rows.map(({ id, stepId, automationParams, ...row }) => {
    const isEntered = !!(id && stored.get(id)?.currentStepId);
    return {
      ...(id && { id }),
      ...row,
      locationId: row.locationId || null,
      platformId: row.platformId || null,
      closedAt: toDay(row.closedAt),
      ...(!isEntered && { steps: [{ stepId }], automationParams }),
    };
  });
  const archived = [...stored.values()].filter(({ id, status }) => status === "archived" && !rows.some((row) => row.id === id));
  return [...shown, ...archived.map(({ id }) => ({ id }))];
}
