import { event, eventAccount, eventType } from "#common/records/event.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { declareList } from "#core/entity/lists.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import type { RequestError } from "#core/requests/errors.ts";
import type { AppDispatch } from "#core/state/hooks.ts";
import { declareSection } from "#kit/section/section.ts";
import { typesNames } from "./names.ts";

export const eventsTypes = declareSection({
  ...typesNames,
  one: "Type",
  record: eventType,
  path: "/events/types",
  event: "events:eventTypes.update",
});

const relations = [
  "type",
  "members.user",
  "candidate",
  "children.type",
  "children.members.user",
  "children.candidate",
  "continued.type",
  "continued.members.user",
  "continued.candidate",
  "continued.children.type",
  "continued.children.members.user",
  "continued.children.candidate",
] as const;

/**
 * An event with its relations. A series also has its changed occurrences and, if it was split, the series that continues it, which is loaded
 * separately.
 */
export type EventEntry = RecordWith<"event", (typeof relations)[number]>;

const relationNames = ["type", "members", "candidate", "calendar_account", "children"];

export const events = entityStore({
  key: "events.common",
  path: "/events",
  entity: "event",
  relations: { list: relationNames, item: relationNames },
  joins: joinsOf("event", relations),
  nameOf: ({ title }) => String(title ?? ""),
});
export const {
  useItemById: useEventById,
  useOperations: useEventOperations,
  useResponse: useEventsResponse,
} = entityHooks<EventEntry>(events);

/** Checks whether an event was loaded with its members. Servers without pages of people always include them. */
export const hasMembers = ({ members }: Pick<EventEntry, "members">) => !!members || !serverSupports("peopleLists");

// The lists load what the calendar shows, and the dialog of an event the rest.
const listOptions = {
  record: event,
  relations: ["type", "children.type"],
  delaysReload: true,
  initial: { filters: { itSelf: true } },
  onError: (dispatch: AppDispatch, data: RequestError) => void dispatch(events.item.actions.touchResponse({ type: "error", data })),
} as const;

/** Loads single events, by default the user's own. `updateFilters({ today: [first, last] })` selects a period. */
export const useEventsList = declareList({ ...listOptions, key: "events.singles", path: "/events", requestRelations: ["type"] });
/** Loads recurring events, with the same filters. */
export const useEventsRecurrenceList = declareList({ ...listOptions, key: "events.recurrence", path: "/events/recurrence" });

/** Loads the external calendars connected by the company, oldest first. */
export const useEventsAccountsList = declareList({ key: "events.accounts", path: "/events/accounts", record: eventAccount });
