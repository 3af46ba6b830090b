import { isDeepStrictEqual } from "node:util";
import type { Id } from "#common/api.ts";
import { choice } from "#common/record.ts";
import { event } from "#common/records/event.ts";
import { durationOf, type EventPlan } from "#common/recurrence.ts";
import { mapOccurrences } from "#common/recurrenceMoves.ts";
import { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { readRule, withEnd } from "#common/recurrenceRule.ts";
import { textOf } from "#common/values.ts";
import { parseLocalTime, formatLocalTime } from "#common/localTime.ts";
import type { Call } from "../../engine/call.ts";
import { readChange, readField, writeChange } from "../../engine/data/change.ts";
import type { Row, Stored } from "../../engine/data/table.ts";
import { directProperties, readEvent, readMembers, type EventInput } from "./body.ts";
import { membersOf } from "./notifications.ts";
import { authorOf } from "./permissions.ts";
import { childrenOf, endWith, lastEndOf, findOccurrence, timesBefore, type FoundOccurrence } from "./series.ts";

const scope = choice(Object.values(RecurrenceScope), { required: true });
/** Reads the scope of a change: which occurrences it applies to. */
export const readScope = (sent: unknown) => readField("updateRecurrence", scope, sent);

/** Stores a new or changed event. */
export function writeEvent(
  call: Call,
  input: EventInput,
  author: Id | undefined,
  existingId?: Id,
  overrides: Partial<Stored<typeof event>> = {},
): Id {
  const { store } = call;
  const { values, start, end, timezone, recurrence } = input;
  const change = readChange(store, event, { ...values, ...readMembers(store, call, author, existingId), start, end, timezone }, existingId);
  Object.assign(change.values, { recurrence, lastEnd: lastEndOf(input), ...overrides });
  return writeChange(store, event, change, existingId);
}

/** Changes an event by scope, and returns the id of the record that contains it now. */
export function changeEvent(call: Call, target: Stored<typeof event>, series: Stored<typeof event>): Id {
  const { store, body } = call;
  if (!series.recurrence) return writeEvent(call, readEvent(call, series), authorOf(store, series.id), series.id);
  const requestedScope = readScope(body.updateRecurrence);
  const occurrence = findOccurrence(store, series, target, textOf(body.childrenStartDate));
  if (requestedScope === "thisEvent") return changeOne(call, series, occurrence);
  return requestedScope === "all" ? changeAll(call, series, occurrence.child) : changeFollowing(call, series, occurrence);
}

function changeOne(call: Call, series: Stored<typeof event>, { times, child }: FoundOccurrence): Id {
  const current = child ?? { ...series, ...times };
  const input = readEvent({ ...call, body: { ...call.body, recurrence: null } }, current);
  if (child) return writeEvent(call, input, authorOf(call.store, series.id), child.id);
  const fullCall = { ...call, body: { ...contentOf(call, series), ...call.body } };
  // Notifies pages that show the occurrence as part of the series.
  call.store.update(event, series.id, {});
  return writeEvent(
    fullCall,
    { ...input, values: { ...contentOf(call, series), ...input.values } },
    authorOf(call.store, series.id),
    undefined,
    {
      seriesId: series.id,
      childrenStartDate: times.start,
      childrenEndDate: times.end,
    },
  );
}

/** Returns the properties that a new record copies from the series. */
function contentOf(call: Call, source: Stored<typeof event>) {
  const { title, typeId, candidateId, description, meetType, meetLink, calendarAccountId } = source;
  return { title, typeId, candidateId, description, meetType, meetLink, calendarAccountId, members: membersOf(call, source.id) };
}

const meetingProperties = ["meetType", "meetLink"];

/**
 * Returns the request for the rest of a series, when it is changed from an occurrence with changes of its own: only differences from that
 * occurrence apply. A single event that replaces the series gets everything.
 */
function forRestOfSeries(call: Call, series: Stored<typeof event>, child?: Stored<typeof event>): Call {
  const { body, store } = call;
  if (!child || body.recurrence === null) return call;
  const childContent: Row = contentOf(call, child);
  const isUnchanged = (name: string) => textOf(body[name]).trim() === textOf(childContent[name]);
  const unchanged = new Set([...directProperties.filter(isUnchanged), ...(meetingProperties.every(isUnchanged) ? meetingProperties : [])]);
  const changes = Object.fromEntries(Object.entries(body).filter(([name]) => !unchanged.has(name)));
  if (Array.isArray(body.members)) {
    const [sent, before, author] = [body.members as Id[], membersOf(call, child.id), authorOf(store, series.id)];
    const remaining = membersOf(call, series.id).filter((id) => id === author || sent.includes(id) || !before.includes(id));
    changes.members = [...remaining, ...sent.filter((id) => !before.includes(id))];
  }
  return { ...call, body: changes };
}

/** Changes the whole series. `child` is the changed occurrence from which this was done; it gets the same values and keeps its time. */
function changeAll(call: Call, series: Stored<typeof event>, child?: Stored<typeof event>): Id {
  const { store } = call;
  const seriesCall = forRestOfSeries(call, series, child);
  const input = readEvent(seriesCall, series);
  const author = authorOf(store, series.id);
  const exclude = moveOccurrences(call, series, input, series.id, childrenOf(store, series.id), series.exclude);
  if (child && store.get(event, child.id)) {
    const end = parseLocalTime(child.start) + Math.max(0, durationOf(child) + durationOf(input) - durationOf(series));
    writeEvent(call, { ...input, start: child.start, end: formatLocalTime(end), recurrence: null }, author, child.id);
  }
  return writeEvent(seriesCall, input, author, series.id, { exclude });
}

/** Starts a new series with an occurrence and the following ones, and ends the previous series before it, unless nothing remains there. */
function changeFollowing(call: Call, series: Stored<typeof event>, { times, child }: FoundOccurrence): Id {
  const { store } = call;
  const before = timesBefore(series, times);
  /** The series as it would continue without the change. */
  const rest = { ...series, ...times, recurrence: withoutFirst(series, before.length) };
  const childInput = child && readEvent({ ...call, body: { ...call.body, recurrence: null } }, child);
  const seriesCall = forRestOfSeries(call, series, child);
  const input =
    (childInput && readUnmoved(seriesCall, rest, child, childInput)) ??
    readEvent(seriesCall, { ...rest, ...child, recurrence: rest.recurrence });
  // An unchanged count in the form still includes the earlier occurrences.
  const isSameCount = countOf(input) === countOf(series);
  const nextSeries = {
    ...input,
    recurrence: input.recurrence && isSameCount ? withoutFirst({ ...series, ...input }, before.length) : input.recurrence,
  };
  const content = contentOf(call, series);
  const author = authorOf(store, series.id);
  const hasEarlier = before.some(({ start }) => !series.exclude.includes(start));
  const id = writeEvent(
    { ...seriesCall, body: { ...content, ...seriesCall.body } },
    { ...nextSeries, values: { ...content, ...nextSeries.values } },
    author,
    hasEarlier ? undefined : series.id,
    { continuedId: series.continuedId },
  );
  const laterChildren = childrenOf(store, series.id).filter(({ childrenStartDate }) => childrenStartDate! >= times.start);
  const deletedStarts = series.exclude.filter((start) => start > times.start);
  const exclude = moveOccurrences(call, rest, nextSeries, id, laterChildren, deletedStarts);
  store.update(event, id, { exclude });
  if (childInput && store.get(event, child.id)) {
    writeEvent(call, { ...input, start: childInput.start, end: childInput.end, recurrence: null }, author, child.id);
    mergeIntoSeries(call, id, child.id);
  }
  if (hasEarlier) endWith(store, series, before, id);
  return id;
}

/**
 * Returns the times of later occurrences if the occurrence was not moved: they keep their start, and change their duration. Returns
 * undefined if they move too.
 */
function readUnmoved(
  call: Call,
  planned: Stored<typeof event>,
  child: Stored<typeof event>,
  childInput: EventInput,
): EventInput | undefined {
  if (childInput.start !== child.start || call.body.recurrence === null) return undefined;
  const end = Math.max(parseLocalTime(planned.start), parseLocalTime(planned.end) + durationOf(childInput) - durationOf(child));
  const input = readEvent({ ...call, body: { ...call.body, start: undefined, end: undefined } }, { ...planned, end: formatLocalTime(end) });
  return input.start === planned.start ? input : undefined;
}

/** Deletes the record of an occurrence that equals its series. */
function mergeIntoSeries(call: Call, seriesId: Id, childId: Id): void {
  const [series, child] = [seriesId, childId].map((id) => call.store.get(event, id)!) as [Stored<typeof event>, Stored<typeof event>];
  const isUnmoved = child.start === child.childrenStartDate && child.end === child.childrenEndDate;
  const [common, own] = [series, child].map((one) => ({ ...contentOf(call, one), members: new Set(membersOf(call, one.id)) }));
  if (isUnmoved && isDeepStrictEqual(common, own)) call.store.remove(event, childId);
}

const countOf = ({ recurrence }: EventPlan) => readRule(recurrence?.[0] ?? "")?.count;

/** Returns the rule for the rest of a series after its first occurrences. */
function withoutFirst(series: EventPlan, passed: number): string[] {
  const [text] = series.recurrence!;
  const count = countOf(series);
  return [count ? withEnd(text!, `COUNT=${count - passed}`) : text!];
}

/** Moves changed and deleted occurrences with the times that they replace, or removes them. Returns the deleted ones. */
function moveOccurrences(
  { store }: Call,
  from: EventPlan,
  to: EventInput,
  seriesId: Id,
  children: Stored<typeof event>[],
  exclude: string[],
): string[] {
  const moved = mapOccurrences(from, { ...to, ...to.requestedTimes }, [
    ...exclude,
    ...children.map(({ childrenStartDate }) => childrenStartDate!),
  ]);
  for (const child of children) {
    const times = moved.get(child.childrenStartDate!);
    if (times) store.update(event, child.id, { seriesId, childrenStartDate: times.start, childrenEndDate: times.end });
    else store.remove(event, child.id);
  }
  return exclude.flatMap((start) => moved.get(start)?.start ?? []);
}
