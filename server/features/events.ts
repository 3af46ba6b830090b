import { candidateEvents, userEvents } from "#common/records/added/events.ts";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { event, eventAccount, eventType, usersEvent } from "#common/records/event.ts";
import { signedIn, type Call } from "../engine/call.ts";
import type { Context } from "../engine/context.ts";
import { loadVisible } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/reply.ts";
import type { Store } from "../engine/data/store.ts";
import type { Stored } from "../engine/data/table.ts";
import { dictionary } from "../engine/dictionary.ts";
import type { Feature } from "../engine/feature.ts";
import { oneOf } from "../engine/filters.ts";
import { once } from "../engine/once.ts";
import { answerList, answerWritten, existing, listFor } from "../engine/records.ts";
import { forbidden } from "../engine/refusal.ts";
import type { Resource } from "../engine/resource.ts";
import { withAliases } from "../engine/words.ts";
import { checkVersion, create, permitted, remove } from "../engine/writing.ts";
import { startConsent, finishConsent } from "./consent/public.ts";
import { nameOfCandidate } from "./people/public.ts";
import { readEvent } from "./events/body.ts";
import { changeEvent, writeEvent } from "./events/change.ts";
import { gatherEvents } from "./events/linked.ts";
import { answerSeries, answerSingles } from "./events/lists.ts";
import { broadcastEvent, broadcastToGuests, guestsOf, membersOf, readersOf, notifyInvited } from "./events/news.ts";
import { childrenOf } from "./events/series.ts";
import { removeEvent } from "./events/remove.ts";
import { eventSettings, notifyChatOf } from "./events/chat.ts";
import { answerToday } from "./events/widget.ts";
import { isMember, canReadEvent, canWriteEvent, visibleEvents } from "./events/permissions.ts";

function deriveEvent({ id, seriesId, candidateId, calendarAccountId }: Stored<typeof event>, { store, person }: Context) {
  const isInvited = (seriesId ?? candidateId) !== null && isMember(store, id, person.id);
  return {
    calendarAccount: calendarAccountId,
    googleCalendar: calendarAccountId !== null,
    ...(seriesId && { isInvited }),
    ...(candidateId && { interviewee: isInvited ? intervieweeOf(store, candidateId) : null }),
  };
}

function intervieweeOf(store: Store, id: Id) {
  const { avatar } = store.get(candidate, id)!;
  return { id, name: nameOfCandidate(store, id), avatar };
}

const events: Resource<typeof event> = {
  record: event,
  read: canReadEvent,
  visible: visibleEvents,
  write: canWriteEvent,
  brings: ["type", "children"],
  // Only on request, since there can be a thousand members.
  asked: { members: "members" },
  inPart: ["user"],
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

const seriesOf = ({ store }: Call, target: Stored<typeof event>): Stored<typeof event> =>
  target.seriesId ? store.get(event, target.seriesId)! : target;

/** Returns an event with its series, changed occurrences and continuation. */
function answerEvent(call: Call, id: Id) {
  const relations = call.query.names("relations");
  const { seriesId, continuedId } = existing(call, events, id);
  const whole = [id, seriesId, relations.includes("continued") && continuedId].filter((one) => typeof one === "string");
  const children = whole.flatMap((one) => childrenOf(call.store, one).map((child) => child.id));
  const reply = new ResponseBuilder(call, events);
  reply.add(events, loadVisible(call, events, [...new Set([...whole, ...children])]), relations);
  return reply.envelope(id);
}

function plan(call: Call) {
  if (!call.person.can("events.module.write")) throw forbidden();
  const id = call.store.transaction(() => {
    const written = writeEvent(call, readEvent(call), call.person.id);
    notifyChatOf(call, written);
    notifyInvited(call, written);
    broadcastEvent(call, written);
    return written;
  });
  return answerEvent(call, id);
}

function change(call: Call) {
  const { store } = call;
  const id = store.transaction(() => {
    const target = permitted(call, events);
    checkVersion(call, target);
    const series = seriesOf(call, target);
    const [before, guests] = [readersOf(call, series.id), guestsOf(call, series.id)];
    const [own, common] = [membersOf(call, target.id), membersOf(call, series.id)];
    const written = changeEvent(call, target, series);
    // People who were only invited to one occurrence are new to the others.
    notifyInvited(call, written, written === target.id ? own : common);
    for (const changed of new Set([series.id, store.get(event, written)!.seriesId ?? written])) broadcastEvent(call, changed, before);
    broadcastToGuests(call, guests);
    return written;
  });
  return answerEvent(call, id);
}

const removal = (call: Call) =>
  call.store.transaction(() => {
    const target = permitted(call, events);
    const series = seriesOf(call, target);
    const [before, guests] = [readersOf(call, series.id), guestsOf(call, series.id)];
    const answer = removeEvent(call, events, target, series);
    broadcastEvent(call, series.id, before);
    broadcastToGuests(call, guests);
    return answer;
  });

const accounts: Resource<typeof eventAccount> = {
  record: eventAccount,
  read: (person) => person.canAny(["events.module.write", "settings.modules.write"]),
  write: "settings.modules.write",
  event: false,
};

/** Available to everybody, because forms request them for all users. */
function answerAccounts(call: Call) {
  const listed = call.person.can("events.module.write") ? listFor(call, accounts) : { records: [], total: 0 };
  return answerList(call, accounts, listed);
}

/** Stores a connected calendar account, unless it exists. */
function connect(call: Call) {
  const email = finishConsent(call, "calendar");
  const [known] = call.store.find(eventAccount, "lower(email) = ?", email.toLowerCase());
  return answerWritten(call, accounts, known?.id ?? create(call, accounts, { email, status: "authorized" }));
}

function askForCalendar(call: Call) {
  if (!call.person.can("settings.modules.write")) throw forbidden();
  return { data: startConsent(call, "calendar") };
}

const words = { accountId: "calendarAccountId" };

const calendar: Feature = {
  kinds: [events, { record: usersEvent, brings: ["user", "event"], indexes: [["eventId"], ["userId"]] }, accounts],
  extensions: [{ adds: userEvents, gathers: { linkedEvents: gatherEvents } }, { adds: candidateEvents }],
  settings: eventSettings,
  routes: [
    signedIn("GET", "/events", (call) => answerSingles(call, events)),
    signedIn("GET", "/events/recurrence", (call) => answerSeries(call, events)),
    signedIn("GET", "/events/accounts", answerAccounts),
    signedIn("POST", "/events/accounts", once(connect)),
    signedIn("GET", "/events/google/auth-url", askForCalendar),
    signedIn("DELETE", "/events/accounts/:id", (call) => remove(call, accounts)),
    signedIn("GET", "/events/widget/today/:widgetId", (call) => answerToday(call, events)),
    signedIn("GET", "/events/widget/today-preview", (call) => answerToday(call, events)),
    signedIn("GET", "/events/:id", (call) => answerEvent(call, call.params.id!)),
    signedIn("POST", "/events", withAliases(words, once(plan))),
    signedIn("PATCH", "/events/:id", withAliases(words, once(change))),
    signedIn("DELETE", "/events/:id", removal),
  ],
};

export const eventFeatures: Feature[] = [types, calendar];
