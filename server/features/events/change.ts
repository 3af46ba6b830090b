import type { Id } from "#common/api.ts";
import { choice } from "#common/record.ts";
import { event } from "#common/records/event.ts";
import { lengthOf, type Planned } from "#common/recurrence.ts";
import { followTimes } from "#common/recurrenceMoves.ts";
import { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { readRule, withEnd } from "#common/recurrenceRule.ts";
import { textOf } from "#common/values.ts";
import { readWall, writeWall } from "#common/wallTime.ts";
import type { Call } from "../../engine/call.ts";
import { readChange, readOne, writeChange } from "../../engine/data/change.ts";
import type { Stored } from "../../engine/data/table.ts";
import { readEvent, readMembers, type Read } from "./body.ts";
import { authorOf } from "./rights.ts";
import { childrenOf, endWith, lastEndOf, placeIn, timesBefore, type Place } from "./series.ts";

const scope = choice(Object.values(RecurrenceScope), { required: true });
/** Which occurrences of a series a request is for. */
export const readScope = (sent: unknown) => readOne("updateRecurrence", scope, sent);

/** Stores what was read of a body, as a new event or over a known one. */
export function writeEvent(call: Call, read: Read, author: Id | undefined, known?: Id, more: Partial<Stored<typeof event>> = {}): Id {
  const { store } = call;
  const { values, start, end, timezone, recurrence } = read;
  const change = readChange(store, event, { ...values, ...readMembers(store, call, author, known), start, end, timezone }, known);
  Object.assign(change.values, { recurrence, lastEnd: lastEndOf(read), ...more });
  return writeChange(store, event, change, known);
}

/** Changes what a form means of an event, and tells which record holds it now. */
export function changeEvent(call: Call, target: Stored<typeof event>, series: Stored<typeof event>): Id {
  const { store, body } = call;
  if (!series.recurrence) return writeEvent(call, readEvent(call, series), authorOf(store, series.id), series.id);
  const asked = readScope(body.updateRecurrence);
  const place = placeIn(store, series, target, textOf(body.childrenStartDate));
  if (asked === "thisEvent") return changeOne(call, series, place);
  if (asked === "all") return changeAll(call, series, place.child);
  if (place.times.start !== series.start) return changeFollowing(call, series, place);
  if (place.child) store.remove(event, place.child.id);
  return changeAll(call, series);
}

function changeOne(call: Call, series: Stored<typeof event>, { times, child }: Place): Id {
  const known = child ?? { ...series, ...times };
  const read = readEvent({ ...call, body: { ...call.body, recurrence: null } }, known);
  if (child) return writeEvent(call, read, authorOf(call.store, series.id), child.id);
  const whole = { ...call, body: { ...contentOf(call, series), ...call.body } };
  return writeEvent(
    whole,
    { ...read, values: { ...contentOf(call, series), ...read.values } },
    authorOf(call.store, series.id),
    undefined,
    {
      seriesId: series.id,
      childrenStartDate: times.start,
      childrenEndDate: times.end,
    },
  );
}

/** What a new record takes of the series where the request does not say otherwise. */
function contentOf(
  { store }: Call,
  { id, title, typeId, candidateId, description, meetType, meetLink, calendarAccountId }: Stored<typeof event>,
) {
  const members = store.all<{ userId: Id }>("SELECT userId FROM usersEvent WHERE eventId = ?", id).map(({ userId }) => userId);
  return { title, typeId, candidateId, description, meetType, meetLink, calendarAccountId, members };
}

/** `asked` is a changed occurrence from which somebody changes all: it takes the same values and stays where it was moved to. */
function changeAll(call: Call, series: Stored<typeof event>, asked?: Stored<typeof event>): Id {
  const { store } = call;
  const read = readEvent(call, series);
  const author = authorOf(store, series.id);
  const exclude = follow(call, series, read, series.id, childrenOf(store, series.id), series.exclude);
  if (asked && store.get(event, asked.id)) {
    const end = readWall(asked.start) + Math.max(0, lengthOf(asked) + lengthOf(read) - lengthOf(series));
    writeEvent(call, { ...read, start: asked.start, end: writeWall(end), recurrence: null }, author, asked.id);
  }
  return writeEvent(call, read, author, series.id, { exclude });
}

function changeFollowing(call: Call, series: Stored<typeof event>, { times, child }: Place): Id {
  const { store } = call;
  const before = timesBefore(series, times);
  const rest = withoutFirst(series, before.length);
  const read = readEvent(call, { ...series, ...(child ?? times), recurrence: rest });
  const isSameCount = countOf(read) === countOf(series);
  const next = {
    ...read,
    recurrence: read.recurrence && isSameCount ? withoutFirst({ ...series, ...read }, before.length) : read.recurrence,
  };
  const content = contentOf(call, series);
  const whole = { ...call, body: { ...content, ...call.body } };
  const isAnyBefore = before.some(({ start }) => !series.exclude.includes(start));
  const id = writeEvent(
    whole,
    { ...next, values: { ...content, ...next.values } },
    authorOf(store, series.id),
    isAnyBefore ? undefined : series.id,
    { continuedId: series.continuedId },
  );
  if (child) store.remove(event, child.id);
  const later = childrenOf(store, series.id).filter(({ childrenStartDate }) => childrenStartDate! > times.start);
  const gone = series.exclude.filter((start) => start > times.start);
  const exclude = follow(call, { ...series, ...times, recurrence: rest }, next, id, later, gone);
  store.update(event, id, { exclude });
  if (isAnyBefore) endWith(store, series, before, id);
  return id;
}

const countOf = ({ recurrence }: Planned) => readRule(recurrence?.[0] ?? "")?.count;

/** The rule for what is left of a series after its first occurrences. */
function withoutFirst(series: Planned, passed: number): string[] {
  const [text] = series.recurrence!;
  const count = countOf(series);
  return [count ? withEnd(text!, `COUNT=${count - passed}`) : text!];
}

/** Changed and deleted occurrences go along with the times whose place they take, or go. Tells which ones are deleted now. */
function follow({ store }: Call, from: Planned, to: Planned, seriesId: Id, children: Stored<typeof event>[], exclude: string[]): string[] {
  const moved = followTimes(from, to, [...exclude, ...children.map(({ childrenStartDate }) => childrenStartDate!)]);
  for (const child of children) {
    const times = moved.get(child.childrenStartDate!);
    if (times) store.update(event, child.id, { seriesId, childrenStartDate: times.start, childrenEndDate: times.end });
    else store.remove(event, child.id);
  }
  return exclude.flatMap((start) => moved.get(start)?.start ?? []);
}
