/*
 * Defines the filters of the leave calendar, tells whether any is in use, and merges them with a
 * period into the request for employees.
 */
import type { Id } from "#common/api.ts";
import type { DaySpan } from "#kit/calendar/items.ts";

export const timeOffOptions = ["all", "withTimeOffs", "withoutTimeOffs"] as const;

/** Filters of the leave calendar; undefined for the defaults. */
export type TimeOffFilters = {
  /**
   * Selects employees by whether they have leave in the period. It is not sent as a field of its
   * own but becomes part of the leave condition.
   */
  view?: (typeof timeOffOptions)[number];
  policyTypeIds?: Id[];
  locationIds?: Id[];
  departmentIds?: Id[];
  positionIds?: Id[];
  country?: string;
  /** Status of the employees. */
  status?: string | null;
};

export const defaultTimeOffFilters = {
  view: "all",
  policyTypeIds: [],
  locationIds: [],
  departmentIds: [],
  positionIds: [],
  country: "",
  status: null,
} satisfies TimeOffFilters;

/**
 * Null, an empty text and an empty list all count as not filtered.
 */
export const isTimeOffNarrowed = ({ view = "all", ...otherFilters }: TimeOffFilters): boolean =>
  view !== "all" || Object.values(otherFilters).some((value) => value !== null && value.length > 0);

/** Converts "2026-07-31" to "31-07-2026". */
const dayFirst = (day: string) => day.split("-").toReversed().join("-");
/**
 * The end of the leave condition: July with "withTimeOffs" gives
 * "start:01-07-2026;end:31-07-2026;with:true", while "all" adds nothing after the last semicolon.
 */
const leaveConditions = { all: "", withTimeOffs: "with:true", withoutTimeOffs: "with:false" };

/** Converts the filters to a request for employees. */
export const toTimeOffQuery = ({ view = "all", ...otherFilters }: TimeOffFilters, { first, last }: DaySpan) => ({
  ...otherFilters,
  leaveRequest: `start:${dayFirst(first)};end:${dayFirst(last)};${leaveConditions[view]}`,
});
