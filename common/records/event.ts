import { paletteColors } from "../kinds.ts";
import { calculated, choice, declareRecord, json, link, many, owned, text, type RecordOf } from "../record.ts";

export const eventMeetTypes = ["google_meet", "custom"] as const;
export type EventMeetType = (typeof eventMeetTypes)[number];

/** Single or recurring event. All times are "yyyy-MM-dd HH:mm" in UTC. */
export const event = declareRecord(
  "event",
  {
    title: text({ required: true, max: 190, folded: true }),
    /** Start of the first occurrence. */
    start: text({ required: true }),
    end: text({ required: true }),
    /** Time zone of the plan. Occurrences repeat at the same local time there. */
    timezone: text({ required: true }),
    typeId: link("eventType"),
    candidateId: link("candidate"),
    description: text({ max: 5000 }),
    meetType: choice(eventMeetTypes),
    meetLink: text({ max: 190 }),
    calendarAccountId: link("eventAccount"),
    /** Recurrence rule (RFC 5545); null for a single event. */
    recurrence: json<string[] | null>({ default: null }),
    /** Starts of deleted occurrences. */
    exclude: json<string[]>({ default: [] }),
    /** For a changed occurrence: its series, and its original times. */
    seriesId: link("event", { owner: true }),
    childrenStartDate: text(),
    childrenEndDate: text(),
    /** End of the last occurrence; null for an endless series. */
    lastEnd: text(),
    /** Series that continues this one after a change of "this and following". */
    continuedId: link("event"),
  },
  { members: owned("usersEvent", "eventId"), children: many("event", "seriesId", "start") },
  calculated<{
    /** Calendar account that contains the event. */
    calendarAccount: string | null;
    googleCalendar: boolean;
    /** For a changed occurrence: whether the current user takes part. */
    isInvited?: boolean;
    /** Candidate of the interview, visible to all participants regardless of their permissions. */
    interviewee?: { id: string; name: string; avatar: string | null } | null;
  }>(),
);

export const eventMemberRoles = ["creator", "member"] as const;

/** Participant or creator of an event. */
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

/** Connected external calendar. */
export const eventAccount = declareRecord("eventAccount", {
  email: text({ required: true, max: 190, format: "email" }),
  status: text({ required: true, default: "authorized" }),
});

export type Event = RecordOf<typeof event>;
export type UsersEvent = RecordOf<typeof usersEvent>;
export type EventType = RecordOf<typeof eventType>;
export type EventAccount = RecordOf<typeof eventAccount>;
