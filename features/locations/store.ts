import { locationsPermissions as keys } from "#common/permissions/locations.ts";
import { location, type Location } from "#common/records/location.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import type { Colleague } from "#core/records/employee.ts";
import type { Joined } from "#core/records/join.ts";
import type { HolidayEntry } from "#features/holidays/public.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

/** An office as screens show it, with the people who work there and its calendars. */
export type Office = Joined<Location, { users: Colleague[]; holidays: HolidayEntry[] }>;

const joins = { users: "user", holidays: { kind: "holiday", joins: { days: "holidayDay" } } };
const relations = ["users", "holidays"];

export const locations = declareDictionary<Office>({
  key: "locations",
  one: "Location",
  many: "Locations",
  record: location,
  module: "hr",
  rights: { read: keys.ModuleSelfRead, write: keys.ModuleSelfWrite },
  relations: { list: relations, item: relations },
  joins,
  paged: true,
  savedBesides: ["filters", "perPage", "page"],
  afterSaving: (id) => `/locations/${id}`,
  allows: (_command, { readonly }) => !readonly,
});

/** The offices whose holidays a calendar shows: the user's own, until it is told otherwise. */
export const shownInCalendar = entityStore({
  key: "locationsCalendar",
  path: "/locations",
  entity: location.kind,
  relations: { list: ["holidays"] },
  joins,
  waits: true,
  list: { filters: { itSelf: true } },
});

export const { useSelect: useLocationsSelect } = locations.hooks;
export const { useList: useLocationsCalendarList } = entityHooks<Office>(shownInCalendar);
