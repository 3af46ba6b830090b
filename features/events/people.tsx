import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { EventsInfoBox } from "./EventsInfoBox.tsx";

export const cards: PersonCardExtension[] = [
  {
    after: { users: "inventories", profile: "leaders" },
    isInSidebar: true,
    property: "linkedEvents",
    render: (person) =>
      "linkedEvents" in person && <EventsInfoBox events={person.linkedEvents?.flatMap(({ event }) => (event ? [event] : []))} />,
  },
  {
    after: { candidates: "note" },
    // on wide screens, the chats move within their column, and this card follows them
    afterInColumn: "chats",
    isInSidebar: true,
    property: "events",
    render: (person) => "events" in person && <EventsInfoBox events={person.events} />,
  },
];
