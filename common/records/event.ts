import { paletteColors } from "../kinds.ts";
import { calculated, choice, declareRecord, json, link, many, owned, text, type RecordOf } from "../record.ts";

export const eventMeetTypes = ["google_meet", "custom"] as const;
export type EventMeetType = (typeof eventMeetTypes)[number];

/** Something that people meet for, once or in a series. All times are "yyyy-MM-dd HH:mm" in UTC. */
export const event = declareRecord(
  "event",
  {
    title: text({ required: true, max: 190, folded: true }),
    /** Of a series, the first occurrence. */
    start: text({ required: true }),
    end: text({ required: true }),
    /** Where it was planned: what repeats is the time that clocks there show. */
    timezone: text({ required: true }),
    typeId: link("eventType"),
    candidateId: link("candidate"),
    description: text({ max: 5000 }),
    meetType: choice(eventMeetTypes),
    meetLink: text({ max: 190 }),
    calendarAccountId: link("eventAccount"),
    /** One rule of RFC 5545; null for a single event. */
    recurrence: json<string[] | null>({ default: null }),
    /** Starts of occurrences that were deleted. */
    exclude: json<string[]>({ default: [] }),
    /** The series of which this is a changed occurrence, and the times that the rule gave to it. */
    seriesId: link("event", { owner: true }),
    childrenStartDate: text(),
    childrenEndDate: text(),
    /** When what the rule gives is over; null for a series without an end. */
    lastEnd: text(),
    /** What a series has become from its last time on: somebody has changed "this and the following". */
    continuedId: link("event"),
  },
  { members: owned("usersEvent", "eventId"), children: many("event", "seriesId", "start") },
  calculated<{
    /** The account that holds it. */
    calendarAccount: string | null;
    googleCalendar: boolean;
    /** Of a changed occurrence: whether whoever asks takes part in it. One may be left out of a single meeting. */
    isInvited?: boolean;
    /** With whom those who take part talk, whatever else they may know of candidates. */
    interviewee?: { id: string; name: string; avatar: string | null } | null;
  }>(),
);

export const eventMemberRoles = ["creator", "member"] as const;

/** Somebody who takes part, or who planned it. */
export const usersEvent = declareRecord("usersEvent", {
  eventId: link("event", { required: true }),
  userId: link("user", { required: true }),
  role: choice(eventMemberRoles, { required: true, default: "member" }),
});

export const eventType = declareRecord("eventType", {
  name: text({ required: true, max: 190, folded: true }),
  color: choice([...paletteColors, "no_color"], { required: true, default: "no_color" }),
  note: text({ max: 5000 }),
});

/** A calendar elsewhere that is connected. */
export const eventAccount = declareRecord("eventAccount", {
  email: text({ required: true, max: 190, format: "email" }),
  status: text({ required: true, default: "authorized" }),
});

export type Event = RecordOf<typeof event>;
export type UsersEvent = RecordOf<typeof usersEvent>;
export type EventType = RecordOf<typeof eventType>;
export type EventAccount = RecordOf<typeof eventAccount>;
