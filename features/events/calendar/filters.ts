import type { Id } from "#common/api.ts";
import type { EntryKind } from "../occurrences.ts";

/** What the calendar draws. */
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

/** What is chosen in the panel; nothing where it is as at first. */
export type CalendarFilters = {
  view?: CalendarLayer;
  /** "all" is everybody's, "self" one's own. */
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

export const isNarrowed = ({ view = "all", status = "self", ...chosen }: CalendarFilters): boolean =>
  view !== "all" || status !== "self" || Object.values(chosen).some((value) => value.length > 0);
