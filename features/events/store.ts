import { event, eventAccount, eventType } from "#common/records/event.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { declareList } from "#core/entity/lists.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { requestNames } from "#core/records/requestNames.ts";
import { declareSection } from "#kit/section/section.ts";
import { typesNames } from "./names.ts";

export const eventsTypes = declareSection({
  ...typesNames,
  one: "Type",
  record: eventType,
  path: "/events/types",
  event: "events:eventTypes.update",
});
export const { useList: useEventsTypesList } = eventsTypes.hooks;

const relations = ["type", "members.user", "candidate", "children.type", "children.members.user", "children.candidate"] as const;

/** An event as screens show it; of a series with the occurrences that were changed. */
export type EventEntry = RecordWith<"event", (typeof relations)[number]>;

const ownEvents = { filters: { itSelf: true } };
const asks = requestNames(relations);

export const events = entityStore({
  key: "events.common",
  path: "/events",
  entity: "event",
  relations: { list: asks, item: asks },
  joins: joinsOf("event", relations),
  nameOf: ({ title }) => String(title ?? ""),
  waits: true,
  list: ownEvents,
});

/** `useEventsList` has single events. At first both lists have the user's own; `updateFilters({ today: [first, last] })` asks for days. */
export const {
  useList: useEventsList,
  useItemById: useEventById,
  useOperations: useEventOperations,
  useResponse: useEventsResponse,
} = entityHooks<EventEntry>(events);

/** Series that take place in the days asked for. */
export const useEventsRecurrenceList = declareList({
  key: "events.recurrence",
  path: "/events/recurrence",
  record: event,
  relations,
  waits: true,
  initial: ownEvents,
});

/** The calendars elsewhere that the company has connected, the oldest first. */
export const useEventsAccountsList = declareList({ key: "events.accounts", path: "/events/accounts", record: eventAccount });
