/*
 * Connects the calendar's routes to stored events, event types and connected calendar accounts.
 * Creating, updating and deleting an event each run in one store transaction that covers both the
 * write and the messages to the people concerned. Updates and deletions first record who could
 * read the event, because that can no longer be looked up reliably once the data has changed.
 * Creating and updating then build their response from the stored state after the transaction,
 * while a deletion returns what the removal produced.
 */
import { candidateEvents, userEvents } from "#common/records/added/events.ts";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { event, eventAccount, eventType, usersEvent } from "#common/records/event.ts";
import { userRoute, type Call } from "../engine/call.ts";
import type { Context } from "../engine/context.ts";
import { loadVisible } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Store } from "../engine/data/store.ts";
import type { Stored } from "../engine/data/table.ts";
import { dictionary } from "../engine/dictionary.ts";
import type { Feature } from "../engine/feature.ts";
import { oneOf } from "../engine/filters.ts";
import { idempotent } from "../engine/idempotent.ts";
import { listResponse, changeResponse, getVisible, listFor } from "../engine/records.ts";
import { forbidden, invalidFields } from "../engine/httpError.ts";
import type { Resource } from "../engine/resource.ts";
import { withAliases } from "../engine/fieldAliases.ts";
import { checkVersion, create, permitted, remove } from "../engine/writing.ts";
import { canReadCandidate } from "./candidates/public.ts";
import { startConsent, finishConsent, consentReturnRoute } from "./consent/public.ts";
import { nameOfCandidate } from "./people/public.ts";
import { readEvent } from "./events/body.ts";
import { changeEvent, updateMembersOfChildren, writeEvent } from "./events/change.ts";
import { collectLinkedEvents } from "./events/linkedEvents.ts";
import { seriesResponse, singlesResponse } from "./events/lists.ts";
import { membersResponse } from "./events/members.ts";
import { broadcastEvent, broadcastToGuests, guestsOf, membersOf, readersOf, notifyInvited } from "./events/notifications.ts";
import { childrenOf } from "./events/series.ts";
import { removeEvent } from "./events/remove.ts";
import { eventSettings, notifyChatOf } from "./events/chat.ts";
import { todayResponse } from "./events/widget.ts";
import { isMember, canReadEvent, canWriteEvent, visibleEvents } from "./events/permissions.ts";

function deriveEvent({ id, seriesId, continuedId, candidateId, calendarAccountId }: Stored<typeof event>, { store, person }: Context) {
  // A plain event, with neither series nor candidate, short-circuits here and needs no membership
  // lookup.
  const isOccurrenceOrInterview = seriesId !== null || candidateId !== null;
  const isInvited = isOccurrenceOrInterview && isMember(store, id, person.id);
  // Spreading null adds nothing, so the optional keys are absent rather than null on events they
  // don't apply to. An interview outside a series gets interviewee but no isInvited; interviewee
  // is null when the user is not a member.
  return {
    calendarAccount: calendarAccountId,
    googleCalendar: calendarAccountId !== null,
    // only the id, since the series is loaded separately
    continued: continuedId,
    ...(seriesId && { isInvited }),
    ...(candidateId && { interviewee: isInvited ? intervieweeOf(store, candidateId) : null }),
  };
}

/**
 * Does no permission check of its own. deriveEvent calls it only for members, who may see the name
 * even if they cannot read the candidate.
 */
function intervieweeOf(store: Store, id: Id) {
  const { avatar } = store.get(candidate, id)!;
  return { id, name: nameOfCandidate(store, id), avatar };
}

/**
 * The handlers below pass this one definition to the load, list, permission and removal helpers,
 * so a change here affects reading, writing and deleting alike.
 */
const events: Resource<typeof event> = {
  record: event,
  read: canReadEvent,
  visible: visibleEvents,
  write: canWriteEvent,
  included: ["type", "children"],
  // Members are only included on request, since there can be a thousand of them.
  requestNames: { members: "members" },
  publicOnly: ["user"],
  derive: deriveEvent,
  indexes: [["seriesId"], ["lastEnd"], ["candidateId"]],
  sorts: { title: ["title"], start: ["start"], createdAt: ["createdAt"], updatedAt: ["updatedAt"] },
  filters: { typeIds: oneOf("typeId") },
};

const types = dictionary("events.type", eventType, {
  path: "/events/types",
  permissions: { read: "events.type.module.read", write: "events.type.module.write" },
  event: "events:eventTypes.update",
});

/**
 * An event without a seriesId counts as its own series, so callers can handle single events,
 * series and occurrences the same way.
 */
const seriesOf = ({ store }: Call, target: Stored<typeof event>): Stored<typeof event> =>
  target.seriesId ? store.get(event, target.seriesId)! : target;

/**
 * Returns an event with its series and changed occurrences, as far as the user can see them. Users who remove themselves from an event may
 * not see it afterwards.
 */
function eventResponse(call: Call, id: Id) {
  const relations = call.query.names("relations");
  const { seriesId } = call.store.get(event, id)!;
  const eventIds = seriesId ? [id, seriesId] : [id];
  // For occurrence o1 of series s1, this collects the children of both. The children of s1 can
  // include o1 again, which is why the ids pass through a Set before loading.
  const children = eventIds.flatMap((one) => childrenOf(call.store, one).map((child) => child.id));
  const response = new ResponseBuilder(call, events);
  response.add(events, loadVisible(call, events, [...new Set([...eventIds, ...children])]), relations);
  return response.envelope(id);
}

/**
 * Keeps the candidate if the user cannot read them. Such users get events without their candidate, and would remove it by saving anything
 * else.
 */
function withHiddenCandidate(call: Call, { candidateId }: Stored<typeof event>): Call {
  const { person, store, body } = call;
  const isHidden = candidateId !== null && !canReadCandidate(person, { id: candidateId }, store);
  // Only a missing or empty candidateId is filled in; one the user sent is kept. With a hidden
  // candidate c1, a body of just a title becomes that title plus c1. The call is copied, so the
  // original body stays as it was sent.
  return isHidden && !body.candidateId ? { ...call, body: { ...body, candidateId } } : call;
}

/** Rejects a newly selected candidate whom the user cannot read, because members of an event see the candidate's name. */
function checkCandidate({ person, store, body: { candidateId } }: Call, earlierIds: (Id | null)[] = []): void {
  // Clearing the candidate or keeping an earlier one needs no read permission. If the event
  // already has c1, sending c1 passes even for a user who cannot read c1, while changing to c2
  // requires that c2 is readable.
  if (typeof candidateId !== "string" || !candidateId || earlierIds.includes(candidateId)) return;
  if (!canReadCandidate(person, { id: candidateId }, store)) throw invalidFields({ candidateId: "unknown" });
}

function createEvent(call: Call) {
  if (!call.person.can("events.module.write")) throw forbidden();
  checkCandidate(call);
  const id = call.store.transaction(() => {
    const createdId = writeEvent(call, readEvent(call), call.person.id);
    notifyChatOf(call, createdId);
    notifyInvited(call, createdId);
    broadcastEvent(call, createdId);
    return createdId;
  });
  return eventResponse(call, id);
}

function updateEvent(call: Call) {
  const { store } = call;
  const id = store.transaction(() => {
    const target = permitted(call, events);
    checkVersion(call, target);
    const series = seriesOf(call, target);
    // The series' candidate also counts as an earlier one, because a change to an occurrence can
    // be applied to the series. This checks the body as sent, before withHiddenCandidate adds
    // anything to it.
    checkCandidate(call, [target.candidateId, series.candidateId]);
    // Must run before changeEvent: people who lose access through the change would be missing from
    // a later lookup and would not hear of it.
    const [readersBefore, guestsBefore] = [readersOf(call, series.id), guestsOf(call, series.id)];
    const [targetMembers, seriesMembers] = [membersOf(call, target.id), membersOf(call, series.id)];
    // The returned id can differ from target.id, when the change went to the series or to a new
    // one. The steps below must therefore use changedId.
    const changedId = changeEvent(withHiddenCandidate(call, target), target, series);
    updateMembersOfChildren(call, changedId, seriesMembers);
    // If an occurrence's change was applied to the series, people who were only invited to the occurrence are notified of the series.
    const invitedBefore = changedId === target.id ? targetMembers : seriesMembers;
    notifyInvited(call, changedId, invitedBefore);
    // A change of the following occurrences moves them to a new series.
    const changedSeriesId = store.get(event, changedId)!.seriesId ?? changedId;
    // If the event stays in s1, both ids are equal and the set leaves one broadcast. If it moved
    // to s2, both s1 and s2 are broadcast, each with the earlier readers.
    for (const seriesId of new Set([series.id, changedSeriesId])) broadcastEvent(call, seriesId, readersBefore);
    broadcastToGuests(call, guestsBefore);
    return changedId;
  });
  return eventResponse(call, id);
}

const deleteEvent = (call: Call) =>
  call.store.transaction(() => {
    const target = permitted(call, events);
    const series = seriesOf(call, target);
    // Taken before removeEvent, since readers and guests may not be found from the event once it
    // is gone.
    const [readersBefore, guestsBefore] = [readersOf(call, series.id), guestsOf(call, series.id)];
    const response = removeEvent(call, events, target, series);
    broadcastEvent(call, series.id, readersBefore);
    broadcastToGuests(call, guestsBefore);
    return response;
  });

const accounts: Resource<typeof eventAccount> = {
  record: eventAccount,
  // Either permission is enough to read accounts, while writing them needs the settings
  // permission.
  read: (person) => person.canAny(["events.module.write", "settings.modules.write"]),
  write: "settings.modules.write",
  // changes of accounts are not broadcast to open pages
  event: false,
};

/** Returns an empty list without permission, because forms request it for all users. */
function accountListResponse(call: Call) {
  const listed = call.person.can("events.module.write") ? listFor(call, accounts) : { records: [], total: 0 };
  return listResponse(call, accounts, listed);
}

/** Stores a connected calendar account, unless it exists. */
function connectAccount(call: Call) {
  const email = finishConsent(call, "calendar");
  // Compares in lower case, so an address that differs only in capitals finds the existing
  // account.
  const [account] = call.store.find(eventAccount, "lower(email) = ?", email.toLowerCase());
  // Connecting a known account again answers with its existing id and creates no second record.
  return changeResponse(call, accounts, account?.id ?? create(call, accounts, { email, status: "authorized" }));
}

function startCalendarConsent(call: Call) {
  // Requires the same permission as writing accounts, before any consent is started.
  if (!call.person.can("settings.modules.write")) throw forbidden();
  return { data: startConsent(call, "calendar") };
}

/**
 * Lets requests that create or update events use accountId for the record's calendarAccountId.
 */
const fieldAliases = { accountId: "calendarAccountId" };

/**
 * Fixed paths such as /events/accounts also fit the pattern /events/:id, so they are listed before
 * it; keep that order when adding routes. Aliases wrap the idempotent handlers, so they are
 * applied first.
 */
const calendar: Feature = {
  kinds: [events, { record: usersEvent, included: ["user", "event"], indexes: [["eventId"], ["userId"]] }, accounts],
  extensions: [{ extension: userEvents, computedRelations: { linkedEvents: collectLinkedEvents } }, { extension: candidateEvents }],
  settings: eventSettings,
  routes: [
    userRoute("GET", "/events", (call) => singlesResponse(call, events)),
    userRoute("GET", "/events/recurrence", (call) => seriesResponse(call, events)),
    userRoute("GET", "/events/accounts", accountListResponse),
    userRoute("POST", "/events/accounts", idempotent(connectAccount)),
    userRoute("GET", "/events/google/auth-url", startCalendarConsent),
    consentReturnRoute("calendar", connectAccount),
    userRoute("DELETE", "/events/accounts/:id", (call) => remove(call, accounts)),
    userRoute("GET", "/events/widget/today/:widgetId", (call) => todayResponse(call, events)),
    userRoute("GET", "/events/widget/today-preview", (call) => todayResponse(call, events)),
    userRoute("GET", "/events/:id/members", (call) => membersResponse(call, events)),
    userRoute("GET", "/events/:id", (call) => eventResponse(call, getVisible(call, events, call.params.id!).id)),
    userRoute("POST", "/events", withAliases(fieldAliases, idempotent(createEvent))),
    userRoute("PATCH", "/events/:id", withAliases(fieldAliases, idempotent(updateEvent))),
    userRoute("DELETE", "/events/:id", deleteEvent),
  ],
};

/**
 * The path /events/types also fits /events/:id, so types stands before calendar.
 */
export const eventFeatures: Feature[] = [types, calendar];
