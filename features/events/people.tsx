/*
 * Describes where the events box appears on the cards of people. The entries for users and
 * profiles share `employeeCard` and differ in their position, while candidates have their own
 * entry.
 */
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { EventsInfoBox } from "./EventsInfoBox.tsx";

const employeeCard: Omit<PersonCardExtension, "after"> = {
  isInSidebar: true,
  property: "linkedEvents",
  // Links without an event are left out, since the box takes the events themselves.
  render: (person) =>
    "linkedEvents" in person && <EventsInfoBox events={person.linkedEvents?.flatMap(({ event }) => (event ? [event] : []))} />,
};

export const cards: PersonCardExtension[] = [
  { ...employeeCard, after: { users: "inventories" }, afterInColumn: "leaveRequests" },
  { ...employeeCard, after: { profile: "leaders" } },
  {
    after: { candidates: "note" },
    // on wide screens, the chats move within their column, and this card follows them
    afterInColumn: "chats",
    isInSidebar: true,
    property: "events",
    render: (person) => "events" in person && <EventsInfoBox events={person.events} />,
  },
];
