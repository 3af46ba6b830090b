import type { Id } from "#common/api.ts";
import { isTimeZone } from "#common/formats.ts";
import { firstTimes, type Planned, type Times } from "#common/recurrence.ts";
import { readRule } from "#common/recurrenceRule.ts";
import type { event } from "#common/records/event.ts";
import { textOf } from "#common/values.ts";
import { readIn, parseLocalTime, formatLocalTime } from "#common/wallTime.ts";
import { webAddressOf } from "#common/webAddress.ts";
import type { Call } from "../../engine/call.ts";
import { pick } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row, Stored } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";
import { newMeetingLink } from "../consent/public.ts";

const endsTooEarly = {
  en: "End date must be greater then start date",
  ua: "Дата завершення має бути пізнішою за дату початку",
  ru: "Дата завершения должна быть позже даты начала",
};

/** Properties that are stored as sent. */
export const directProperties = ["title", "typeId", "candidateId", "description", "calendarAccountId"];

export type Read = Planned & {
  recurrence: string[] | null;
  values: Row;
  /** Start in the form, which may not match the recurrence rule. */
  asked: Times;
};

/** Reads an event from a form. Times are sent in the event's time zone and stored in UTC. */
export function readEvent(call: Call, known?: Stored<typeof event>): Read {
  const { body } = call;
  const timezone = textOf(body.timezone ?? known?.timezone);
  if (!isTimeZone(timezone)) throw invalid({ timezone: timezone ? "choice" : "required" });
  if ((!known || "typeId" in body) && !body.typeId) throw invalid({ typeId: "required" });
  const times = readTimes(body, timezone, known);
  const recurrence = body.recurrence === undefined ? (known?.recurrence ?? null) : readRecurrence(body.recurrence);
  const first = recurrence ? firstTimes({ ...times, timezone, recurrence }) : times;
  if (!first) throw invalid({ recurrence: endsTooEarly });
  return { ...first, asked: times, timezone, recurrence, values: { ...pick(body, directProperties), ...readMeeting(call, known) } };
}

function readTimes(body: Row, timezone: string, known?: Stored<typeof event>): Times {
  const read = (member: keyof Times) => {
    if (body[member] === undefined && known) return parseLocalTime(known[member]);
    const text = textOf(body[member]);
    const moment = /^(19|20|21)/.test(text) ? readIn(text, timezone) : NaN;
    if (Number.isNaN(moment)) throw invalid({ [member]: text ? "moment" : "required" });
    return moment;
  };
  const [start, end] = [read("start"), read("end")];
  // A start that daylight saving skips may be after the end.
  const isSkipped = body.start !== undefined && textOf(body.end) >= textOf(body.start);
  if (end < start && !isSkipped) throw invalid({ end: endsTooEarly });
  return { start: formatLocalTime(start), end: formatLocalTime(Math.max(start, end)) };
}

function readRecurrence(sent: unknown): string[] | null {
  const [text, ...more] = [sent ?? []].flat();
  if (text === undefined) return null;
  if (typeof text !== "string" || more.length > 0 || !readRule(text)) throw invalid({ recurrence: "choice" });
  return [text];
}

/** Returns the meeting link: generated, or a validated one of the user, since browsers run "javascript:" URLs. */
function readMeeting(call: Call, known?: Stored<typeof event>): Row {
  const { meetType, meetLink } = call.body;
  if (meetType === undefined) return {};
  if (meetType === "google_meet") return { meetType, meetLink: (known?.meetType === meetType && known.meetLink) || newMeetingLink(call) };
  const link = meetType ? textOf(meetLink).trim() : "";
  const address = webAddressOf(link);
  if (link && !address) throw invalid({ meetLink: "url" });
  return { meetType, meetLink: address ?? "" };
}

/** Returns the rows of members: the creator, who does not change, and all invited people. */
export function readMembers(store: Store, { body }: Call, author: Id | undefined, known?: Id): Row {
  const { members } = body;
  if (members === undefined && known) return {};
  if (!Array.isArray(members) || !members.every((id) => typeof id === "string")) throw invalid({ members: "list" });
  if (members.length === 0) throw invalid({ members: "required" });
  const rows = new Map(
    known
      ? store.all<{ id: Id; userId: Id }>("SELECT id, userId FROM usersEvent WHERE eventId = ?", known).map((row) => [row.userId, row.id])
      : [],
  );
  const row = (userId: Id, role: string) => ({ id: rows.get(userId), userId, role });
  const invited = [...new Set<Id>(members)].filter((id) => id !== author);
  return { members: [...(author ? [row(author, "creator")] : []), ...invited.map((id) => row(id, "member"))] };
}
