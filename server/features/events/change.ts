import { isDeepStrictEqual } from "node:util";
import type { Id } from "#common/api.ts";
import { choice } from "#common/record.ts";
import { event, usersEvent } from "#common/records/event.ts";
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
import { authorOf, canReadEvent } from "./permissions.ts";
import { childrenOf, endWith, lastEndOf, findOccurrence, timesBefore, type FoundOccurrence } from "./series.ts";

const scope = choice(Object.values(RecurrenceScope), { required: true });
/**
 * Reads the scope of a change: which occurrences it applies to. Users who can only see a single occurrence, since they are not invited to
 * the others, can only change this one.
 */
export const readScope = ({ person, store }: Call, series: Stored<typeof event>, sent: unknown) =>
  canReadEvent(person, series, store) ? readField("updateRecurrence", scope, sent) : RecurrenceScope.thisEvent;

/** Stores a new event or changes an existing one. `values` are properties that the form does not contain. */
export function writeEvent(
  call: Call,
  input: EventInput,
  author: Id | undefined,
  { existingId, ...values }: Partial<Stored<typeof event>> & { existingId?: Id } = {},
): Id {
  const { store } = call;
  const { start, end, timezone, recurrence } = input;
  const members = readMembers(store, call, author, existingId);
  const change = readChange(store, event, { ...input.values, ...members, start, end, timezone }, existingId);
  Object.assign(change.values, { recurrence, lastEnd: lastEndOf(input), ...values });
  return writeChange(store, event, change, existingId);
}

/** Changes an event by scope, and returns the id of the record that contains it now. */
export function changeEvent(call: Call, target: Stored<typeof event>, series: Stored<typeof event>): Id {
  const { store, body } = call;
  if (!series.recurrence) return writeEvent(call, readEvent(call, series), authorOf(store, series.id), { existingId: series.id });
  // Not every client asks for a scope when the repetition ends.
  const defaultScope = becomesSingleEvent(call) ? RecurrenceScope.all : undefined;
  const requestedScope = readScope(call, series, body.updateRecurrence ?? defaultScope);
  const occurrence = findOccurrence(store, series, target, textOf(body.childrenStartDate));
  if (requestedScope === "thisEvent") return changeOne(call, series, occurrence);
  return requestedScope === "all" ? changeAll(call, series, occurrence.child) : changeFollowing(call, series, occurrence);
}

/** Reads the form as a single event, for an occurrence with its own record. */
const readSingleEvent = (call: Call, existing: Stored<typeof event>) =>
  readEvent({ ...call, body: { ...call.body, recurrence: null } }, existing);

/** Changes a single occurrence, which gets its own record with the first change. */
function changeOne(call: Call, series: Stored<typeof event>, { times, child }: FoundOccurrence): Id {
  const current = child ?? { ...series, ...times };
  const input = readSingleEvent(call, current);
  if (child) return writeEvent(call, input, authorOf(call.store, series.id), { existingId: child.id });
  // Marks the series as changed, because pages show the occurrence as part of it.
  call.store.update(event, series.id, {});
  return writeFromSeries(call, series, input, { seriesId: series.id, childrenStartDate: times.start, childrenEndDate: times.end });
}

/** Stores an event that copies from the series what the form does not contain. */
function writeFromSeries(call: Call, series: Stored<typeof event>, input: EventInput, options: Parameters<typeof writeEvent>[3]): Id {
  const content = contentOf(call, series);
  // Adds the content to the request too, because `writeEvent` reads the members there.
  const completeCall = { ...call, body: { ...content, ...call.body } };
  const completeInput = { ...input, values: { ...content, ...input.values } };
  return writeEvent(completeCall, completeInput, authorOf(call.store, series.id), options);
}

/** Returns the properties that a new record copies from the series. */
function contentOf(call: Call, source: Stored<typeof event>) {
  const { title, typeId, candidateId, description, meetType, meetLink, calendarAccountId } = source;
  return { title, typeId, candidateId, description, meetType, meetLink, calendarAccountId, members: membersOf(call, source.id) };
}

/** Both apply if either has changed, because the link depends on the type. */
const meetingProperties = ["meetType", "meetLink"];

const becomesSingleEvent = ({ body }: Call) => body.recurrence === null;

/**
 * Returns the request with the values that apply to the series. If the form was opened for an occurrence with its own record (`child`),
 * only the values that the user has changed apply. If the form ends the repetition, all values apply.
 */
function withChangesForSeries(call: Call, series: Stored<typeof event>, child?: Stored<typeof event>): Call {
  const { body, store } = call;
  if (!child || becomesSingleEvent(call)) return call;
  const childContent: Row = contentOf(call, child);
  const isUnchanged = (name: string) => textOf(body[name]).trim() === textOf(childContent[name]);
  const unchanged = new Set([...directProperties.filter(isUnchanged), ...(meetingProperties.every(isUnchanged) ? meetingProperties : [])]);
  const changes = Object.fromEntries(Object.entries(body).filter(([name]) => !unchanged.has(name)));
  if (Array.isArray(body.members)) {
    const [sent, membersBefore, author] = [body.members as Id[], membersOf(call, child.id), authorOf(store, series.id)];
    const isRemoved = (id: Id) => id !== author && membersBefore.includes(id) && !sent.includes(id);
    const added = sent.filter((id) => !membersBefore.includes(id));
    changes.members = [...membersOf(call, series.id).filter((id) => !isRemoved(id)), ...added];
  }
  return { ...call, body: changes };
}

/**
 * Changes the whole series. If the form was opened for an occurrence with its own record (`child`), that occurrence gets the same values,
 * but keeps its start. Its duration changes by as much as that of the series.
 */
function changeAll(call: Call, series: Stored<typeof event>, child?: Stored<typeof event>): Id {
  const { store } = call;
  const seriesCall = withChangesForSeries(call, series, child);
  const input = readEvent(seriesCall, series);
  const author = authorOf(store, series.id);
  const exclude = moveOccurrences(call, series, input, series.id, childrenOf(store, series.id), series.exclude);
  const childStillExists = child && store.get(event, child.id);
  if (childStillExists) {
    const end = parseLocalTime(child.start) + Math.max(0, durationOf(child) + durationOf(input) - durationOf(series));
    const childInput = { ...input, start: child.start, end: formatLocalTime(end), recurrence: null };
    writeEvent(call, childInput, author, { existingId: child.id });
  }
  return writeEvent(seriesCall, input, author, { existingId: series.id, exclude });
}

/**
 * Changes an occurrence and the following ones: they become a new series, and the previous series ends before it. Without earlier
 * occurrences, the series keeps its record.
 */
function changeFollowing(call: Call, series: Stored<typeof event>, { times, child }: FoundOccurrence): Id {
  const { store } = call;
  const earlierTimes = timesBefore(series, times);
  // The series from the occurrence on, as it would be without the change.
  const unchangedRest = { ...series, ...times, recurrence: withoutFirst(series, earlierTimes.length) };
  const childInput = child && readSingleEvent(call, child);
  const seriesCall = withChangesForSeries(call, series, child);
  const input = childInput ? readNextSeries(seriesCall, unchangedRest, child, childInput) : readEvent(seriesCall, unchangedRest);
  // An unchanged count in the form still includes the earlier occurrences.
  const isSameCount = countOf(input) === countOf(series);
  const nextSeries = {
    ...input,
    recurrence: input.recurrence && isSameCount ? withoutFirst({ ...series, ...input }, earlierTimes.length) : input.recurrence,
  };
  const author = authorOf(store, series.id);
  const hasEarlierOccurrences = earlierTimes.some(({ start }) => !series.exclude.includes(start));
  const id = writeFromSeries(seriesCall, series, nextSeries, {
    ...(!hasEarlierOccurrences && { existingId: series.id }),
    // the series that followed the old one now follows the new one
    continuedId: series.continuedId,
  });
  const laterChildren = childrenOf(store, series.id).filter(({ childrenStartDate }) => childrenStartDate! >= times.start);
  const deletedStarts = series.exclude.filter((start) => start > times.start);
  const exclude = moveOccurrences(call, unchangedRest, nextSeries, id, laterChildren, deletedStarts);
  store.update(event, id, { exclude });
  const childStillExists = childInput && store.get(event, child.id);
  if (childStillExists) {
    const { start, end } = childInput;
    writeEvent(call, { ...input, start, end, recurrence: null }, author, { existingId: child.id });
    mergeIntoSeries(call, id, child.id);
  }
  if (hasEarlierOccurrences) endWith(store, series, earlierTimes, id);
  return id;
}

/**
 * Returns the input for the new series if the form was opened for an occurrence with its own record (`child`). If the user has moved that
 * occurrence, the series moves with it. Otherwise the series keeps its start, and its duration changes by as much as that of `child`.
 */
function readNextSeries(call: Call, unchangedRest: Stored<typeof event>, child: Stored<typeof event>, childInput: EventInput): EventInput {
  const movedSeries = () => readEvent(call, { ...unchangedRest, ...child, recurrence: unchangedRest.recurrence });
  const isMoved = childInput.start !== child.start;
  if (isMoved || becomesSingleEvent(call)) return movedSeries();
  const { start, end } = unchangedRest;
  const newEnd = Math.max(parseLocalTime(start), parseLocalTime(end) + durationOf(childInput) - durationOf(child));
  const callWithoutTimes = { ...call, body: { ...call.body, start: undefined, end: undefined } };
  const input = readEvent(callWithoutTimes, { ...unchangedRest, end: formatLocalTime(newEnd) });
  // A new recurrence rule can exclude the day of the start.
  return input.start === start ? input : movedSeries();
}

/** Deletes the record of a changed occurrence if it no longer differs from its series. */
function mergeIntoSeries(call: Call, seriesId: Id, childId: Id): void {
  const [series, child] = [seriesId, childId].map((id) => call.store.get(event, id)!) as [Stored<typeof event>, Stored<typeof event>];
  const isUnmoved = child.start === child.childrenStartDate && child.end === child.childrenEndDate;
  const [common, own] = [series, child].map((one) => ({ ...contentOf(call, one), members: new Set(membersOf(call, one.id)) }));
  if (isUnmoved && isDeepStrictEqual(common, own)) call.store.remove(event, childId);
}

/** Invites the new members of a series to its changed occurrences too, which have members of their own, and removes the former ones. */
export function updateMembersOfChildren(call: Call, seriesId: Id, membersBefore: readonly Id[]): void {
  const { store } = call;
  const members = membersOf(call, seriesId);
  const isRemoved = (userId: Id) => membersBefore.includes(userId) && !members.includes(userId);
  for (const child of childrenOf(store, seriesId)) {
    const childMembers = store.find(usersEvent, "eventId = ?", child.id);
    const added = members.filter((userId) => !membersBefore.includes(userId) && !childMembers.some((one) => one.userId === userId));
    for (const userId of added) store.insert(usersEvent, { eventId: child.id, userId });
    for (const { id, userId } of childMembers) if (isRemoved(userId)) store.remove(usersEvent, id);
  }
}

const countOf = ({ recurrence }: EventPlan) => readRule(recurrence?.[0] ?? "")?.count;

/** Returns the rule for the rest of a series after its first occurrences. */
function withoutFirst(series: EventPlan, passed: number): string[] {
  const [text] = series.recurrence!;
  const count = countOf(series);
  return [count ? withEnd(text!, `COUNT=${count - passed}`) : text!];
}

/**
 * Assigns changed occurrences (`children`) and deleted ones to the new times of a changed series. Those without a new time are removed.
 * Returns the new starts of the deleted ones.
 */
function moveOccurrences(
  { store }: Call,
  previousPlan: EventPlan,
  newPlan: EventInput,
  seriesId: Id,
  children: Stored<typeof event>[],
  deletedStarts: string[],
): string[] {
  // The requested times show by how many days the series moves. Its first occurrence can be later.
  const newTimes = mapOccurrences(previousPlan, { ...newPlan, ...newPlan.requestedTimes }, [
    ...deletedStarts,
    ...children.map(({ childrenStartDate }) => childrenStartDate!),
  ]);
  for (const child of children) {
    const times = newTimes.get(child.childrenStartDate!);
    if (times) store.update(event, child.id, { seriesId, childrenStartDate: times.start, childrenEndDate: times.end });
    else store.remove(event, child.id);
  }
  return deletedStarts.flatMap((start) => newTimes.get(start)?.start ?? []);
}
