import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { EventsInfoBox } from "./EventsInfoBox.tsx";

export const cards: PersonCardPart[] = [
  {
    after: { users: "inventories", profile: "leaders" },
    isBeside: true,
    reads: "linkedEvents",
    draw: (person) =>
      "linkedEvents" in person && <EventsInfoBox events={person.linkedEvents?.flatMap(({ event }) => (event ? [event] : []))} />,
  },
  {
    after: { candidates: "chats" },
    afterInColumn: "chats",
    isBeside: true,
    reads: "events",
    draw: (person) => "events" in person && <EventsInfoBox events={person.events} />,
  },
];
