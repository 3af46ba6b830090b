import { location } from "#common/records/location.ts";
import { declareList } from "#core/entity/lists.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";

/** An office with its holiday calendars, but without its employees, of whom there may be thousands. */
export type Office = RecordWith<"location", "holidays">;

export const countEmployees = ({ usersCount, users }: Office) => usersCount ?? users?.length;

export const locations = declareSection({
  key: "locations",
  record: location,
  module: "hr",
  permissions: { read: "locations.module.self.read", write: "locations.module.self.write" },
  relations: { item: ["holidays"] },
  requestRelations: { list: ["users"] },
  paged: true,
  savedListState: ["filters", "perPage", "page"],
  hasPage: true,
  isAllowed: (_command, { readonly }) => !readonly,
});

/** Offices whose holidays a calendar shows, by default the user's own. */
export const useLocationsCalendarList = declareList({
  key: "locations.calendar",
  path: "/locations",
  record: location,
  relations: ["holidays"],
  delaysReload: true,
  initial: { filters: { itSelf: true } },
});
