import type { Id } from "#common/api.ts";
import type { EntryKind } from "../occurrences.ts";

/** Options of the filter that limits the calendar to one kind of entry. */
export const calendarLayers = ["birthdays", "anniversaries", "holidays", "absents", "events", "all"] as const;
export type CalendarLayer = (typeof calendarLayers)[number];

export const layerKinds: Record<CalendarLayer, readonly EntryKind[]> = {
  birthdays: ["birthday"],
  anniversaries: ["anniversary"],
  holidays: ["holiday"],
  absents: ["absence"],
  events: ["event"],
  all: ["holiday", "absence", "birthday", "anniversary", "event"],
};

/** The selected filters; undefined for the defaults. */
export type CalendarFilters = {
  view?: CalendarLayer;
  /** "all" shows everybody's entries, "self" the user's own. */
  status?: "all" | "self";
  typeIds?: Id[];
  departmentIds?: Id[];
  locationIds?: Id[];
  country?: string;
};

export const defaultFilters = {
  view: "all",
  status: "self",
  typeIds: [],
  departmentIds: [],
  locationIds: [],
  country: "",
} satisfies CalendarFilters;

export const isFiltered = ({ view = "all", status = "self", ...otherFilters }: CalendarFilters): boolean =>
  view !== "all" || status !== "self" || Object.values(otherFilters).some((value) => value.length > 0);
