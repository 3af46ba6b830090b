import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { EventsInfoBox } from "./EventsInfoBox.tsx";

export const cards: PersonCardPart[] = [
  {
    of: { users: 27, profile: 15 },
    isBeside: true,
    reads: "linkedEvents",
    draw: (person) =>
      "linkedEvents" in person && <EventsInfoBox events={person.linkedEvents?.flatMap(({ event }) => (event ? [event] : []))} />,
  },
  {
    of: { candidates: 21 },
    at: 13,
    isBeside: true,
    reads: "events",
    draw: (person) => "events" in person && <EventsInfoBox events={person.events} />,
  },
];
