import type { Id } from "#common/api.ts";
import { isTimeZone } from "#common/formats.ts";
import { firstTimes, type EventPlan, type Times } from "#common/recurrence.ts";
import { readRule } from "#common/recurrenceRule.ts";
import type { event } from "#common/records/event.ts";
import { textOf } from "#common/values.ts";
import { parseZonedTime, parseLocalTime, formatLocalTime } from "#common/localTime.ts";
import { toWebUrl } from "#common/webUrl.ts";
import type { Call } from "../../engine/call.ts";
import { pick } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row, Stored } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { newMeetingLink } from "../consent/public.ts";

const endsTooEarlyMessage = {
  en: "End date must be greater then start date",
  ua: "Дата завершення має бути пізнішою за дату початку",
  ru: "Дата завершения должна быть позже даты начала",
};

/** Properties that are stored as sent. */
export const directProperties = ["title", "typeId", "candidateId", "description", "calendarAccountId"];

export type EventInput = EventPlan & {
  recurrence: string[] | null;
  values: Row;
  /** Times in the form. The event starts later if its recurrence rule excludes the day in the form. */
  requestedTimes: Times;
};

/** Reads an event from a form. Times are sent in the event's time zone and stored in UTC. */
export function readEvent(call: Call, existing?: Stored<typeof event>): EventInput {
  const { body } = call;
  const timezone = textOf(body.timezone ?? existing?.timezone);
  if (!isTimeZone(timezone)) throw invalidFields({ timezone: timezone ? "choice" : "required" });
  if ((!existing || "typeId" in body) && !body.typeId) throw invalidFields({ typeId: "required" });
  const times = readTimes(body, timezone, existing);
  const recurrence = body.recurrence === undefined ? (existing?.recurrence ?? null) : readRecurrence(body.recurrence);
  const first = recurrence ? firstTimes({ ...times, timezone, recurrence }) : times;
  if (!first) throw invalidFields({ recurrence: endsTooEarlyMessage });
  return {
    ...first,
    requestedTimes: times,
    timezone,
    recurrence,
    values: { ...pick(body, directProperties), ...readMeeting(call, existing) },
  };
}

function readTimes(body: Row, timezone: string, existing?: Stored<typeof event>): Times {
  const read = (property: keyof Times) => {
    if (body[property] === undefined && existing) return parseLocalTime(existing[property]);
    const text = textOf(body[property]);
    const isLikelyTime = /^(19|20|21)\d\d/.test(text);
    const moment = isLikelyTime ? parseZonedTime(text, timezone) : NaN;
    if (Number.isNaN(moment)) throw invalidFields({ [property]: text ? "moment" : "required" });
    return moment;
  };
  const [start, end] = [read("start"), read("end")];
  // A start that daylight saving time skips is postponed, possibly to after the end. Then the form's own times are in order.
  const areFormTimesInOrder = body.start !== undefined && textOf(body.end) >= textOf(body.start);
  if (end < start && !areFormTimesInOrder) throw invalidFields({ end: endsTooEarlyMessage });
  return { start: formatLocalTime(start), end: formatLocalTime(Math.max(start, end)) };
}

/** Reads a recurrence rule, which can be sent as a text or as a list with one text. */
function readRecurrence(sent: unknown): string[] | null {
  const [text, ...others] = [sent ?? []].flat();
  if (text === undefined) return null;
  if (typeof text !== "string" || others.length > 0 || !readRule(text)) throw invalidFields({ recurrence: "choice" });
  return [text];
}

/** Returns the meeting link. A link entered by the user must be a web URL, because browsers would run "javascript:". */
function readMeeting(call: Call, existing?: Stored<typeof event>): Row {
  const { meetType, meetLink } = call.body;
  if (meetType === undefined) return {};
  if (meetType === "google_meet")
    return { meetType, meetLink: (existing?.meetType === meetType && existing.meetLink) || newMeetingLink(call) };
  const link = meetType ? textOf(meetLink).trim() : "";
  const url = toWebUrl(link);
  if (link && !url) throw invalidFields({ meetLink: "url" });
  return { meetType, meetLink: url ?? "" };
}

/** Returns the rows of an event's members: the creator, who always stays, and all invited people. */
export function readMembers(store: Store, { body }: Call, author: Id | undefined, existingId?: Id): Row {
  const { members } = body;
  if (members === undefined && existingId) return {};
  if (!Array.isArray(members) || !members.every((id) => typeof id === "string")) throw invalidFields({ members: "list" });
  if (members.length === 0) throw invalidFields({ members: "required" });
  const existingIds = new Map(
    existingId
      ? store
          .all<{ id: Id; userId: Id }>("SELECT id, userId FROM usersEvent WHERE eventId = ?", existingId)
          .map((row) => [row.userId, row.id])
      : [],
  );
  const rowFor = (userId: Id, role: string) => ({ id: existingIds.get(userId), userId, role });
  const invited = [...new Set<Id>(members)].filter((id) => id !== author);
  return { members: [...(author ? [rowFor(author, "creator")] : []), ...invited.map((id) => rowFor(id, "member"))] };
}
