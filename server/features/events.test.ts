/*
 * Tests the events API from outside: signed-in people send requests to a test server, and the
 * answers, calendars, notifications and broadcasts are compared. Many tests create a series from
 * weeklyForm, change it with a scope in updateRecurrence and read the calendar back through
 * listCalendar. Server, store and clock are shared by the whole file, so tests keep apart through
 * new people, unusual years or the ids they just received. Some tests move the clock and do not
 * move it back, which matters when the order changes. Forms carry local times, Berlin time in the
 * series, while childrenStartDate names an occurrence by its time in UTC.
 */
import { setImmediate as nextTurn } from "node:timers/promises";
import { afterAll, beforeAll, describe, expect, test } from "vitest";
import { addDays } from "#common/calendarDays.ts";
import type { EventNotification } from "#common/notifications/events.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { department } from "#common/records/department.ts";
import { location } from "#common/records/location.ts";
import { notification } from "#common/records/notification.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { event, eventAccount, usersEvent } from "#common/records/event.ts";
import { setSetting } from "../engine/settings.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { listCalendar, weeklyForm } from "./events/testing.ts";

let testing: Testing;
/**
 * Somebody without permissions who serves as the ordinary member of many events. Events pile up in
 * this calendar, so tests read the calendars of newer people instead.
 */
let guest: SignedIn;
beforeAll(async () => {
  testing = await startTesting();
  guest = testing.person();
});
afterAll(() => testing.close());

/**
 * Together they open events through their candidate; neither the event nor its members need to be
 * known to the reader.
 */
const interviewPermissions = ["candidates.information.events.read", "candidates.information.main.read"];
/**
 * Creates a new person at each call, so the calendar of the author starts empty and can be
 * compared as a whole.
 */
const planner = () => testing.person(["events.module.write"]);
/** Plans interviews with candidates of all offices. */
const interviewer = () => testing.person(["events.module.write", "candidates.information.main.read", "candidates.location.other.read"]);
/** Returns the notifications of invitations to the given events, oldest first. */
const invitationsTo = (...eventIds: string[]) =>
  testing.store
    .find(notification, "type = 'events:item.notification.new'")
    .map(({ userId, data }) => ({ userId, ...(JSON.parse(data) as EventNotification) }))
    .filter(({ eventId }) => eventIds.includes(eventId));

/** Occurrences of `weeklyForm`. */
const weeklyTimes = ["10-05 00:30", "10-12 00:30", "10-19 00:30", "10-26 00:30", "11-02 00:30"];
/** Returns the calendar entries of a series. */
const toEntries = (times: string[], title = "Team") => times.map((time) => `${time} ${title}`);

/** Identifies the occurrence on 19 October at 00:30 in Berlin, by its times in UTC. */
const thirdOccurrence = { childrenStartDate: "2026-10-18 22:30", childrenEndDate: "2026-10-18 23:30" };
/** Moves the third occurrence to the next day. */
const dayLater = { title: "Late", start: "2026-10-20 10:00", end: "2026-10-20 11:00" };

// Each case gives the scope, the changed fields and the calendar expected afterwards. The change
// addresses the occurrence of 19 October. A split at that point leaves 5 and 12 October as they
// were, and the later entries take over the new title and hour. Expected entries may stand in any
// order, since they are sorted before the comparison.
test.each([
  [
    "of one occurrence leaves the others",
    "thisEvent",
    { ...thirdOccurrence, ...dayLater },
    [...toEntries([...weeklyTimes.slice(0, 2), ...weeklyTimes.slice(3)]), "10-20 10:00 Late"],
  ],
  [
    "of an occurrence and the following ones leaves the earlier ones",
    "thisAndFollowing",
    { ...thirdOccurrence, title: "Late", start: "2026-10-19 10:00", end: "2026-10-19 11:00" },
    [...toEntries(weeklyTimes.slice(0, 2)), ...toEntries(["10-19 10:00", "10-26 10:00", "11-02 10:00"], "Late")],
  ],
  [
    "of an occurrence and the following ones to a single event leaves the earlier ones",
    "thisAndFollowing",
    { ...thirdOccurrence, ...dayLater, recurrence: null },
    [...toEntries(weeklyTimes.slice(0, 2)), "10-20 10:00 Late"],
  ],
  [
    "of the first occurrence and the following ones applies to the whole series",
    "thisAndFollowing",
    { title: "Late", start: "2026-10-05 10:00", end: "2026-10-05 11:00" },
    toEntries(["10-05 10:00", "10-12 10:00", "10-19 10:00", "10-26 10:00", "11-02 10:00"], "Late"),
  ],
  ["of all occurrences applies to the whole series", "all", { ...thirdOccurrence, title: "Late" }, toEntries(weeklyTimes, "Late")],
  [
    "of all occurrences to a single event replaces the series",
    "all",
    { ...thirdOccurrence, ...dayLater, recurrence: null },
    ["10-20 10:00 Late"],
  ],
  ["to a single event does not need a scope", undefined, { ...thirdOccurrence, ...dayLater, recurrence: null }, ["10-20 10:00 Late"]],
])("a change %s", async (_, updateRecurrence, change, expected) => {
  const author = planner();
  const form = weeklyForm(testing, [guest.id]);
  const { result } = (await author.post("/events", form)).body;
  // Makes sure that the series was complete before the change, so that a missing entry can be
  // blamed on the change.
  expect(await listCalendar(author)).toEqual(toEntries(weeklyTimes));
  // The scope comes last. It is undefined in one case, and JSON then leaves the field out of the
  // request.
  const changed = await author.patch(`/events/${result}`, { ...form, ...change, updateRecurrence });
  // The answer names the record that now holds the change. This can be another one than the
  // series, so its id is taken from the answer.
  expect(changed.body.data.event[changed.body.result]).toMatchObject({ title: "title" in change ? change.title : "Team" });
  // Entries begin with month, day and hour, so sorting them as text also sorts them by time within
  // the year.
  expect(await listCalendar(author)).toEqual([...expected].sort());
});

// All three scopes receive the same occurrence. The first removes just 19 October, the second also
// what follows it, and the last the entire series, although an occurrence is named.
test.each([
  ["thisEvent", [...weeklyTimes.slice(0, 2), ...weeklyTimes.slice(3)]],
  ["thisAndFollowing", weeklyTimes.slice(0, 2)],
  ["all", []],
])("a deletion with the scope %s leaves the other occurrences", async (scope, expected) => {
  const author = planner();
  const { result } = (await author.post("/events", weeklyForm(testing, [guest.id]))).body;
  // A deletion takes its scope and occurrence from the query string. URLSearchParams also escapes
  // the spaces and colons in the times.
  const query = new URLSearchParams({ updateRecurrence: scope, ...thirdOccurrence });
  expect((await author.delete(`/events/${result}?${query}`)).status).toBe(200);
  expect(await listCalendar(author)).toEqual(toEntries(expected));
});

// Rows disappear while a long list is being read. If the list were read in steps by offset,
// removing early rows would pull later ones forward past the reader, and remaining events would be
// missing.
test("the list of all events contains every remaining one while others are being deleted", async () => {
  const { store } = testing;
  const reader = testing.person(["events.information.other.read"]);
  // No other test plans events in 2041, so the query by start finds just these.
  const times = { start: "2041-05-06 08:00", end: "2041-05-06 09:00", lastEnd: "2041-05-06 09:00", timezone: "utc" };
  // Inserted directly, since 900 requests would be slow and the test is not about creating events.
  const ids = Array.from({ length: 900 }, () => store.insert(event, { title: "Kept", ...times }));
  // All events share one start, so their order has to be settled by createdAt and id. The first
  // 200 are removed because a gap at the front affects everything behind it.
  const inOrder = store.all<{ id: string }>("SELECT id FROM event WHERE start = ? ORDER BY createdAt, id", times.start);
  const deleted = inOrder.slice(0, 200).map(({ id }) => id);
  // Not awaited here: the request has to be in progress while the loop below deletes.
  const response = reader.get("/events?itSelf=false&today=2041-05-06");
  for (const id of deleted) {
    store.remove(event, id);
    // Gives the event loop a turn after each deletion, so the request can advance in between.
    // Without it all rows would be gone before the server reads any.
    await nextTurn();
  }
  const found = new Set((await response).body.result);
  // A deleted event may or may not be in the answer, depending on the moment, so just the 700 kept
  // ones are checked.
  expect(ids.filter((id) => !found.has(id) && !deleted.includes(id))).toEqual([]);
});

// Calculating occurrences costs time for each one, so both a wide range and a distant occurrence
// must be refused as invalid fields.
test("requests for centuries of occurrences are rejected", async () => {
  const author = planner();
  // A daily rule without COUNT or UNTIL has no end that could limit the work.
  const { result } = (await author.post("/events", weeklyForm(testing, [guest.id], { recurrence: ["RRULE:FREQ=DAILY"] }))).body;
  // The hour is that of the series in UTC, and the day lies about 173 years, or more than 60,000
  // occurrences, after its start.
  const far = { updateRecurrence: "thisAndFollowing", childrenStartDate: "2199-10-04 22:30" };
  expect(errorsOf(await author.get("/events/recurrence?today=1900-01-01,2199-12-31"))).toMatchObject({ status: 422, fields: ["today"] });
  expect(errorsOf(await author.delete(`/events/${result}?${new URLSearchParams(far)}`)).fields).toEqual(["childrenStartDate"]);
});

// Exceptions belong to the day of their occurrence and not to the exact time, so they have to
// survive a new hour. The test first changes the hour of the entire series and then splits it.
test("moved and deleted occurrences stay moved and deleted when their series gets another time, also in a new series", async () => {
  const author = planner();
  const form = weeklyForm(testing, [guest.id]);
  const { result } = (await author.post("/events", form)).body;
  await author.patch(`/events/${result}`, { ...form, ...thirdOccurrence, ...dayLater, updateRecurrence: "thisEvent" });
  // 26 October at 00:30 in Berlin, where daylight saving time has ended.
  await author.delete(`/events/${result}?updateRecurrence=thisEvent&childrenStartDate=2026-10-25 23:30`);
  // With the scope "all" the form holds the times of the first occurrence, and the other ones
  // follow by the rule.
  await author.patch(`/events/${result}`, { ...form, start: "2026-10-05 09:00", end: "2026-10-05 10:00", updateRecurrence: "all" });
  // 19 October is missing because Late on the 20th replaces it, and 26 October because it was
  // deleted. Neither comes back at 09:00.
  expect(await listCalendar(author)).toEqual(["10-05 09:00 Team", "10-12 09:00 Team", "10-20 10:00 Late", "11-02 09:00 Team"]);

  // After the first change the occurrence of 12 October starts at 09:00 in Berlin, which is 07:00
  // in UTC. The old 22:30 would no longer identify it.
  const secondAtNoon = { childrenStartDate: "2026-10-12 07:00", start: "2026-10-12 12:00", end: "2026-10-12 13:00" };
  await author.patch(`/events/${result}`, { ...form, ...secondAtNoon, updateRecurrence: "thisAndFollowing" });
  // The new series begins on 12 October at noon. It must take over both exceptions, or 19 and 26
  // October would appear at 12:00.
  expect(await listCalendar(author)).toEqual(["10-05 09:00 Team", "10-12 12:00 Team", "10-20 10:00 Late", "11-02 12:00 Team"]);
});

test("a moved occurrence can be moved again, but only from its current time", async () => {
  const author = planner();
  // The scope is part of the form here, so it is also sent with the creation and with each change.
  const form = { ...weeklyForm(testing, [guest.id]), updateRecurrence: "thisEvent" };
  const { result } = (await author.post("/events", form)).body;
  // The moved occurrence is a record of its own, and the second move is addressed to its id
  // instead of that of the series.
  const moved = (await author.patch(`/events/${result}`, { ...form, ...thirdOccurrence, ...dayLater })).body.result;
  // Sends the same request each time. It names 20 October at 08:00 in UTC, which is 10:00 in
  // Berlin, the time after the first move.
  const move = () =>
    author.patch(`/events/${moved}`, {
      ...form,
      childrenStartDate: "2026-10-20 08:00",
      title: "Later",
      start: "2026-10-21 10:00",
      end: "2026-10-21 11:00",
    });
  await move();
  expect(await listCalendar(author)).toContain("10-21 10:00 Later");
  // After the first call the occurrence is on 21 October, so the repeated request names a time
  // that is out of date and is refused.
  expect(errorsOf(await move())).toMatchObject({ status: 422, fields: ["childrenStartDate"] });
});

/**
 * 5 October 2026 is a Monday. 09:00 in Berlin is 07:00 in UTC, the hour by which the tests below
 * name occurrences.
 */
const mornings = { start: "2026-10-05 09:00", end: "2026-10-05 10:00" };
/**
 * COUNT also includes occurrences that are later deleted or changed, so the expected lists below
 * can be shorter than the rule suggests.
 */
const sixTimesOn = (days: string) => [`RRULE:FREQ=WEEKLY;BYDAY=${days};COUNT=6`];

// Before the change the rule gives 5, 7, 12, 14, 19 and 21 October; the 7th is deleted, the 12th
// is moved to the 13th as Late, and the 14th is renamed Guests. With Wednesdays and Fridays the
// Monday behind Late is gone, so Late goes too. With every day, Late replaces the 12th and the
// 13th gets an entry of its own. With Tuesdays for Mondays, Late stands for Tuesday the 13th, so
// there is no Team entry on that day.
test.each([
  [
    "Wednesdays and Fridays",
    { recurrence: sixTimesOn("WE,FR"), updateRecurrence: "all" },
    ["10-09 09:00 Team", "10-14 09:00 Guests", "10-16 09:00 Team", "10-21 09:00 Team", "10-23 09:00 Team"],
  ],
  [
    "each day, at another hour",
    { start: "2026-10-05 12:00", end: "2026-10-05 13:00", recurrence: ["RRULE:FREQ=DAILY;COUNT=11"], updateRecurrence: "all" },
    [
      ...["05", "06", "08", "09", "10", "11"].map((day) => `10-${day} 12:00 Team`),
      "10-13 10:00 Late",
      "10-13 12:00 Team",
      "10-14 09:00 Guests",
      "10-15 12:00 Team",
    ],
  ],
  [
    "Tuesdays in place of Mondays",
    {
      childrenStartDate: "2026-10-05 07:00",
      start: "2026-10-06 09:00",
      end: "2026-10-06 10:00",
      recurrence: sixTimesOn("TU,WE"),
      updateRecurrence: "thisAndFollowing",
    },
    ["10-06 09:00 Team", "10-13 10:00 Late", "10-14 09:00 Guests", "10-20 09:00 Team", "10-21 09:00 Team"],
  ],
])(
  "after a change to %s, deleted occurrences stay deleted, and changed ones stay if the rule includes their original day",
  async (_, change, expected) => {
    const author = planner();
    const form = weeklyForm(testing, [guest.id], { ...mornings, recurrence: sixTimesOn("MO,WE") });
    const { result } = (await author.post("/events", form)).body;
    // The first argument is the original start in UTC, by which the server finds the occurrence;
    // the values then describe what it becomes.
    const changeOne = (childrenStartDate: string, values: object) =>
      author.patch(`/events/${result}`, { ...form, childrenStartDate, ...values, updateRecurrence: "thisEvent" });
    // Wednesday 7 October stays deleted in every case, although each of the new rules includes
    // that day.
    await author.delete(`/events/${result}?updateRecurrence=thisEvent&childrenStartDate=2026-10-07 07:00`);
    await changeOne("2026-10-12 07:00", { title: "Late", start: "2026-10-13 10:00", end: "2026-10-13 11:00" });
    // Keeps the time and changes just the title. It shows that an occurrence counts as changed
    // even if it was not moved.
    await changeOne("2026-10-14 07:00", { title: "Guests", start: "2026-10-14 09:00", end: "2026-10-14 10:00" });
    await author.patch(`/events/${result}`, { ...form, ...change });
    expect(await listCalendar(author)).toEqual(expected);
  },
);

// The occurrence was moved to 10:00, but the series keeps 00:30: its hour was not changed in the
// last form. The scope decides whether the entries of 5 and 12 October are renamed as well.
test.each([
  ["thisAndFollowing", ["10-05 00:30 Team", "10-12 00:30 Team", "10-20 10:00 New", "10-26 00:30 New", "11-02 00:30 New"]],
  ["all", ["10-05 00:30 New", "10-12 00:30 New", "10-20 10:00 New", "10-26 00:30 New", "11-02 00:30 New"]],
])("when an already changed occurrence is saved for %s, only its new changes apply to the series", async (updateRecurrence, expected) => {
  const [author, singleGuest, added] = [planner(), testing.person(), testing.person()];
  const form = weeklyForm(testing, [guest.id]);
  const { result: seriesId } = (await author.post("/events", form)).body;
  // The occurrence differs from its series in time, title, description and one additional member.
  // None of this may leak into the series later.
  const ownValues = { ...form, ...dayLater, description: "In the garden", members: [guest.id, singleGuest.id] };
  const occurrence = await author.patch(`/events/${seriesId}`, { ...ownValues, ...thirdOccurrence, updateRecurrence: "thisEvent" });
  const occurrenceId = occurrence.body.result;

  // For "all", the page sends the times of the series instead of those of the occurrence.
  const { start, end } = updateRecurrence === "all" ? form : dayLater;
  // Compared with the stored occurrence, the new things are the title and one more member. The
  // form still repeats the occurrence's own description and guest, which the server has to tell
  // apart from the changes.
  const response = await author.patch(`/events/${occurrenceId}?relations=members`, {
    ...ownValues,
    start,
    end,
    title: "New",
    members: [guest.id, singleGuest.id, added.id],
    childrenStartDate: "2026-10-20 08:00",
    updateRecurrence,
  });
  expect(await listCalendar(author)).toEqual(expected);
  const { data, result: changedSeriesId } = response.body;
  // An event lists ids of membership rows, and each row names its user, so two lookups lead to the
  // people.
  const membersOf = (id: string) => data.event[id].members.map((row: string) => data.usersEvent[row].user);
  // The description was already that of the occurrence before this save, so the series does not
  // get it.
  expect(data.event[changedSeriesId].description).toBeNull();
  // The added member joins the series, while the guest of the single occurrence stays out of it.
  expect(membersOf(changedSeriesId)).toEqual([author.id, guest.id, added.id]);
  // The occurrence keeps its own guest and gets the added member too.
  expect(membersOf(occurrenceId)).toEqual([author.id, guest.id, singleGuest.id, added.id]);

  // Each member was invited once, whether to the series or to the occurrence.
  const invitedUsers = invitationsTo(seriesId, occurrenceId, changedSeriesId).map(({ userId }) => userId);
  // All three ids are searched, because a split can create another series, and copying the members
  // there must not invite them again. Sorted, since the order of the invitations does not matter
  // here.
  expect(invitedUsers.toSorted()).toEqual([guest.id, singleGuest.id, added.id].toSorted());
});

// A moved occurrence has membership rows of its own, so a change to the members of the series has
// to be carried over to them.
test.each(["thisAndFollowing", "all"])("members who join or leave a series join or leave its moved occurrences (%s)", async (scope) => {
  const [author, joining, leaving] = [planner(), testing.person(), testing.person()];
  const form = weeklyForm(testing, [guest.id, leaving.id]);
  const { result: seriesId } = (await author.post("/events", form)).body;
  await author.patch(`/events/${seriesId}`, { ...form, ...thirdOccurrence, ...dayLater, updateRecurrence: "thisEvent" });
  // 12 October at 00:30 in Berlin, with unchanged times. The split thus lies before the moved
  // third occurrence, which belongs to the following ones.
  const second = { childrenStartDate: "2026-10-11 22:30", start: "2026-10-12 00:30", end: "2026-10-12 01:30" };
  const times = scope === "all" ? {} : second;
  await author.patch(`/events/${seriesId}`, { ...form, ...times, members: [guest.id, joining.id], updateRecurrence: scope });
  // Other tests also leave events named Late in the shared store; the newest row is the one of
  // this test.
  const [moved] = testing.store.find(event, "title = 'Late' ORDER BY _row DESC LIMIT 1");
  const members = testing.store.find(usersEvent, "eventId = ?", moved!.id).map(({ userId }) => userId);
  // The leaving member is gone, the joining one is there, and the creator stays although the form
  // does not list them.
  expect(members).toEqual([author.id, guest.id, joining.id]);
});

test("a series is listed with the members of its changed occurrences", async () => {
  const author = planner();
  const form = weeklyForm(testing, [guest.id]);
  const { result: seriesId } = (await author.post("/events", form)).body;
  const change = { ...form, ...thirdOccurrence, ...dayLater, updateRecurrence: "thisEvent" };
  const { result: occurrenceId } = (await author.patch(`/events/${seriesId}`, change)).body;
  // Asks for 19 October, the original day, while the occurrence now takes place on the 20th. It is
  // delivered as a child of the series, and its membership rows have to come along.
  const { data } = (await author.get("/events/recurrence?today=2026-10-19&relations=members,children")).body;
  const members = data.event[occurrenceId].members.map((id: string) => data.usersEvent[id].user);
  expect(members).toEqual([author.id, guest.id]);
});

// The form states the version it was based on through the header if-match. Two changes from the
// same version must not overwrite each other.
test("a change of an occurrence is rejected if a colleague has changed it since", async () => {
  const author = planner();
  const form = weeklyForm(testing, [guest.id]);
  const { result, data } = (await author.post("/events", form)).body;
  const headers = { "if-match": data.event[result].updatedAt };
  // The version is a time stamp, so the clock has to advance; a change at the same moment could
  // leave the stamp equal and the conflict unnoticed.
  testing.moveClock(60_000);
  const change = { ...form, ...thirdOccurrence, ...dayLater, updateRecurrence: "thisEvent" };
  expect((await author.patch(`/events/${result}`, change, headers)).status).toBe(200);
  // Status 412 means that the precondition failed. The first change concerned one occurrence, yet
  // it also outdates the version that was read with the series.
  expect((await author.patch(`/events/${result}`, { ...change, title: "Later" }, headers)).status).toBe(412);
});

// Each case spoils one value of a valid form, and the answer must name exactly that field. 30
// February does not exist, so the rule by seconds has no occurrence at all, and a search for the
// first one must still come to an end. The overlong rule has more than 30,000 characters.
test.each([
  ["an unknown time zone", { timezone: "Mars/Base" }, "timezone"],
  ["an end before the start", { end: "2026-10-04 01:30" }, "end"],
  ["a series that ends before it starts", { recurrence: ["RRULE:FREQ=DAILY;UNTIL=20200101T000000Z"] }, "recurrence"],
  ["a rule that would never end", { recurrence: ["RRULE:FREQ=SECONDLY;BYMONTH=2;BYMONTHDAY=30"] }, "recurrence"],
  ["an overlong rule", { recurrence: [`RRULE:FREQ=WEEKLY;BYDAY=${"MO,".repeat(10_000)}MO`] }, "recurrence"],
  ["a script as link", { meetType: "custom", meetLink: "javascript:alert(1)" }, "meetLink"],
  ["a link to a file server", { meetType: "custom", meetLink: "ftp://files.example.com" }, "meetLink"],
  ["no members", { members: [] }, "members"],
  ["an unknown calendar account", { accountId: "none" }, "accountId"],
])("an event with %s is refused", async (_, wrong, field) =>
  expect(errorsOf(await planner().post("/events", weeklyForm(testing, [guest.id], wrong)))).toEqual({
    status: 422,
    name: "validation",
    fields: [field],
  }),
);

// The form starts on Saturday, 3 October, which the rule for weekdays leaves out. The event is
// therefore stored from Monday the 5th, with 09:00 in Berlin as 07:00 in UTC.
test("a series starts on the first day of its rule", async () => {
  const [start, end] = ["2026-10-03 09:00", "2026-10-03 10:00"];
  const weekdays = weeklyForm(testing, [guest.id], { start, end, recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO,TU,WE,TH,FR"] });
  const { data, result } = (await planner().post("/events", weekdays)).body;
  expect(data.event[result]).toMatchObject({ start: "2026-10-05 07:00", end: "2026-10-05 08:00" });
});

// Without a protocol a browser would treat the address as a path on the current site.
test("a meeting link without a protocol gets one", async () => {
  const form = weeklyForm(testing, [guest.id], { meetType: "custom", meetLink: "meet.example.com/x" });
  const { data, result } = (await planner().post("/events", form)).body;
  expect(data.event[result].meetLink).toBe("https://meet.example.com/x");
});

test("the creator is a member with their own role, even if the form lists them as a guest", async () => {
  const author = planner();
  const { data, result } = (await author.post("/events?relations=members", weeklyForm(testing, [author.id, guest.id]))).body;
  const members = data.event[result].members.map((id: string) => data.usersEvent[id]);
  // The author appears once and first. Comparing arrays with toMatchObject also checks their
  // length, so a second row for the author would fail.
  expect(members).toMatchObject([{ user: author.id, role: "creator" }, { user: guest.id }]);
});

// The columns are the user's relation to the event, their permissions, the status of reading, the
// status of changing and deleting, and whether the list contains the event. Being a member allows
// reading but not changing, even with the permission to plan own events. Some readers may open an
// event that the general list still leaves out.
test.each([
  ["its author", "author", [], 200, 200, true],
  ["a guest", "guest", ["events.module.write"], 200, 403, true],
  ["another user", "other", ["events.module.write"], 403, 403, false],
  ["a reader of all events", "other", ["events.information.other.read"], 200, 403, true],
  ["a reader of employees' events", "other", ["users.information.events.other.read", "users.module.read"], 200, 403, false],
  ["a reader of employees' events who cannot see employees", "other", ["users.information.events.other.read"], 403, 403, false],
  ["a reader of candidates' events, without a candidate", "other", [...interviewPermissions], 403, 403, false],
  ["a user who can change all events", "other", ["events.information.other.read", "events.other.write"], 200, 200, true],
] as const)("reading, changing and listing an event: %s", async (_, role, keys, readStatus, writeStatus, isListed) => {
  const author = planner();
  // The keys are copied because the table is constant and its arrays are read-only.
  const user = role === "author" ? author : testing.person([...keys]);
  // In the guest's case the user is the invited member; otherwise the shared guest is, so the user
  // has no tie to the event beyond their permissions.
  const form = weeklyForm(testing, [role === "guest" ? user.id : guest.id], { recurrence: null, title: "Secret" });
  const { result } = (await author.post("/events", form)).body;
  expect((await user.get(`/events/${result}`)).status).toBe(readStatus);
  expect((await user.patch(`/events/${result}`, { ...form, title: "Secret no more" })).status).toBe(writeStatus);
  // Both the old and the new title contain the search word, so the event can be found whether or
  // not the change was allowed.
  const list = await user.get("/events?itSelf=false&search=Secret&today=2026-10-04");
  expect(list.body.result.includes(result)).toBe(isListed);
  // Deleting comes last, because the event has to exist for the other requests. It follows the
  // same rule as changing.
  expect((await user.delete(`/events/${result}`)).status).toBe(writeStatus);
});

test("users who can change events of others, but only see their own, can remove themselves", async () => {
  // This user may change events of others but not read them, so access to this event rests on
  // being its member.
  const [author, leaving] = [planner(), testing.person(["events.other.write"])];
  const form = weeklyForm(testing, [leaving.id, guest.id], { recurrence: null });
  const { result } = (await author.post("/events", form)).body;
  const response = await leaving.patch(`/events/${result}`, { ...form, members: [guest.id] });
  // The change succeeds, but the answer must not reveal the event any more: the data is empty and
  // isHidden tells the page why.
  expect([response.status, response.body]).toEqual([200, { data: {}, result, meta: { isHidden: true } }]);
  expect((await leaving.get(`/events/${result}`)).status).toBe(403);
});

// Either path is enough: the office of a member or the office in which the candidate is being
// hired.
test("readers of one office see an event if a member or the candidate belongs to it", async () => {
  const [kyiv, lviv] = ["Kyiv", "Lviv"].map((name) => testing.store.insert(location, { name, country: "UA" })) as [string, string];
  const author = testing.person(["all"], { locationId: kyiv });
  // Permissions for both paths, so that the office alone decides what the two readers see.
  const keys = ["users.information.events.other.read", "users.module.read", ...interviewPermissions];
  const [kyivReader, lvivReader] = [testing.person(keys, { locationId: kyiv }), testing.person(keys, { locationId: lviv })];
  const candidateId = testing.store.insert(candidate, { firstName: "Inna" });
  const vacancyId = testing.store.insert(vacancy, { name: "Baker" });
  const hiringId = testing.store.insert(candidateHiring, { candidateId, vacancyId, locationId: kyiv });
  // The author, who works in Kyiv, is the only member. At first the candidate's hiring is in Kyiv
  // too, so nothing connects the event to Lviv.
  const { result } = (await author.post("/events", weeklyForm(testing, [author.id], { candidateId }))).body;
  const readStatuses = async () => [(await kyivReader.get(`/events/${result}`)).status, (await lvivReader.get(`/events/${result}`)).status];
  expect(await readStatuses()).toEqual([200, 403]);
  // Moving the hiring opens the event to the reader in Lviv through the candidate. The reader in
  // Kyiv keeps access through the author.
  testing.store.update(candidateHiring, hiringId, { locationId: lviv });
  expect(await readStatuses()).toEqual([200, 200]);
});

test("employees and candidates are returned with their events, but without the other members", async () => {
  const [author, reader] = [interviewer(), testing.person(["all"])];
  const candidateId = testing.store.insert(candidate, { firstName: "Inna" });
  const { result } = (await author.post("/events", weeklyForm(testing, [guest.id], { candidateId }))).body;
  const { data } = (await reader.get(`/users/common/${author.id}?relations=linked_events`)).body;
  // The link is the id of a membership row and leads to the event in a second step.
  const [linked] = data.user[author.id].linkedEvents;
  expect(data.event[data.usersEvent[linked].event]).toMatchObject({ title: "Team", type: expect.any(String) });
  // The guest is also a member, but neither their user record nor their membership may be part of
  // the answer.
  expect([Object.keys(data.user), Object.keys(data.usersEvent)]).toEqual([[author.id], [linked]]);
  const ofCandidate = (await reader.get(`/candidates/common/${candidateId}?relations=events`)).body.data;
  expect(ofCandidate.candidate[candidateId].events).toEqual([result]);
});

test("an employee is returned with the next events and the latest past ones", async () => {
  const [reader, employee] = [testing.person(["all"]), testing.person()];
  // Written directly to the store, since more than 200 events are needed and some lie decades in
  // the past.
  const addEvent = (title: string, day: string) => {
    const eventId = testing.store.insert(event, { title, start: `${day} 10:00`, end: `${day} 11:00`, lastEnd: `${day} 11:00` });
    testing.store.insert(usersEvent, { eventId, userId: employee.id });
  };
  addEvent("First", "2001-01-01");
  for (let count = 0; count < 100; count += 1) addEvent("Later", addDays("2002-01-01", count));
  // Inserted before the planned events though it takes place after them, so the order of insertion
  // cannot explain why it is left out.
  addEvent("Last", "2060-01-01");
  for (let count = 0; count < 100; count += 1) addEvent("Planned", addDays("2052-01-01", count));
  const { data } = (await reader.get(`/users/common/${employee.id}?relations=linked_events`)).body;
  const titles = data.user[employee.id].linkedEvents.map((id: string) => data.event[data.usersEvent[id].event].title);
  // There are 101 past and 101 coming events, and 100 of each are returned. What drops out is the
  // oldest past event and the most distant coming one.
  expect([titles.length, titles.includes("First"), titles.includes("Last")]).toEqual([200, false, false]);
});

describe("users who are invited to a single occurrence", () => {
  // Creates a series for the shared guest and moves its third occurrence, whose members are
  // replaced by the given users. They belong to that occurrence and not to the series.
  async function inviteToThirdOccurrence(...users: SignedIn[]) {
    const author = planner();
    const form = { ...weeklyForm(testing, [guest.id]), updateRecurrence: "thisEvent" };
    const { result: seriesId } = (await author.post("/events", form)).body;
    const members = users.map(({ id }) => id);
    const changed = await author.patch(`/events/${seriesId}`, { ...form, ...thirdOccurrence, ...dayLater, members });
    return { author, form, seriesId, occurrenceId: changed.body.result };
  }

  test("see only that one", async () => {
    const singleGuest = testing.person();
    const { seriesId } = await inviteToThirdOccurrence(singleGuest);
    expect(await listCalendar(singleGuest)).toEqual(["10-20 10:00 Late"]);
    // Being a member of one occurrence does not open the series behind it.
    expect((await singleGuest.get(`/events/${seriesId}`)).status).toBe(403);
  });

  test("can only change and delete that one, if they can change events of others", async () => {
    const editor = testing.person(["events.other.write"]);
    const { form, occurrenceId, author } = await inviteToThirdOccurrence(editor);
    // The scope asks for the whole series, but the editor has no access to it. The change must
    // therefore stop at the occurrence.
    const change = { ...form, ...dayLater, title: "Later", members: [editor.id], updateRecurrence: "all" };
    expect((await editor.patch(`/events/${occurrenceId}`, change)).status).toBe(200);
    const others = toEntries([...weeklyTimes.slice(0, 2), ...weeklyTimes.slice(3)]);
    // The other four entries are still named Team, which shows that the series was not touched.
    expect(await listCalendar(author)).toEqual([...others, "10-20 10:00 Later"].sort());
    expect((await editor.delete(`/events/${occurrenceId}`)).status).toBe(200);
    // Deleting the occurrence does not bring back the original one on 19 October either.
    expect(await listCalendar(author)).toEqual(others);
  });

  test("see it as part of the series if they can read all events", async () => {
    const reader = testing.person(["events.information.other.read"]);
    const { occurrenceId } = await inviteToThirdOccurrence(reader);
    const singleEvents = await reader.get("/events?itSelf=false&search=Late&today=2026-10-20");
    // A reader of all events gets the series, which already contains this occurrence. Listing it
    // among the single events as well would show it twice.
    expect(singleEvents.body.result).not.toContain(occurrenceId);
  });

  test("receive its changes and its deletion with the series", async () => {
    const singleGuest = testing.person();
    const { author, form, seriesId, occurrenceId } = await inviteToThirdOccurrence(singleGuest);
    // Opened before the changes, because the page has to be listening when they are broadcast.
    const page = await singleGuest.page("single guest");
    await author.patch(`/events/${occurrenceId}`, { ...form, ...dayLater, members: [singleGuest.id] });
    await author.delete(`/events/${seriesId}?updateRecurrence=all`);
    // The deletion is sent to the series, but this guest is told the id of their occurrence, the
    // one event they know. The list is exact, so no message about the series may reach them.
    expect((await page.received()).map(({ name, payload }) => [name, payload.data?.id])).toEqual([
      ["events:item.update", occurrenceId],
      ["records:item.delete", occurrenceId],
    ]);
  });
});

// 2 and 9 June 2031 are Mondays, so Night lasts from the 2nd to the 5th and again from the 9th to
// the 12th. On the 11th, Fair and Night are found although they began earlier. The 7th lies
// between the two nights, and from the 15th on everything is over.
test("a calendar lists the events of its days, filtered by the members' departments", async () => {
  const { store } = testing;
  const author = planner();
  const [sales, sewing] = ["Sales", "Sewing"].map((name) => store.insert(department, { name })) as [string, string];
  const [seller, tailor] = [sales, sewing].map((departmentId) => testing.person([], { departmentId }).id) as [string, string];
  // The author belongs to neither department, so a filter can only match through the invited
  // members.
  const plan = (title: string, members: string[], start: string, end: string, recurrence: string[] | null = null) =>
    author.post("/events", weeklyForm(testing, members, { title, start, end, recurrence }));
  await plan("Fair", [seller], "2031-06-09 10:00", "2031-06-13 12:00");
  await plan("Fitting", [tailor], "2031-06-11 10:00", "2031-06-11 11:00");
  await plan("Night", [seller, tailor], "2031-06-02 22:00", "2031-06-05 06:00", ["RRULE:FREQ=WEEKLY;BYDAY=MO;COUNT=2"]);

  const cases: [query: string, titles: string[]][] = [
    ["today=2031-06-11", ["Fair", "Fitting", "Night"]],
    ["today=2031-06-15,2031-06-20", []],
    ["today=2031-06-07", []],
    [`today=2031-06-11&departmentIds=${sales}`, ["Fair", "Night"]],
    [`today=2031-06-11&departmentIds=${sewing}`, ["Fitting", "Night"]],
    [`today=2031-06-11&departmentIds=${sales},${sewing}`, ["Fair", "Fitting", "Night"]],
  ];
  for (const [query, titles] of cases) {
    // Single events and series come from different addresses, so both are asked and their results
    // joined. An event that appeared in both would be counted twice and fail the test.
    const responses = await Promise.all(["", "/recurrence"].map((path) => author.get(`/events${path}?${query}`)));
    const found = responses.flatMap(({ body }) => body.result.map((id: string) => body.data.event[id].title));
    // The query stands on both sides so that a failure shows which case it belongs to.
    expect({ query, found: found.sort() }).toEqual({ query, found: titles });
  }
});

test("only users who can read a candidate can select one, and others keep the selected one", async () => {
  const candidateId = testing.store.insert(candidate, { firstName: "Inna" });
  // May read and change events of others, but has no permission for candidates.
  const editor = testing.person(["events.module.write", "events.other.write", "events.information.other.read"]);
  const form = weeklyForm(testing, [guest.id], { candidateId, recurrence: null });
  const create = async (author: SignedIn, values: object) => (await author.post("/events", { ...form, ...values })).body.result;
  // One event without a candidate, and one whose candidate was selected by somebody with all
  // permissions.
  const [own, ofRecruiter] = [await create(editor, { candidateId: null }), await create(testing.person(["all"]), {})];
  const responses = [
    await editor.post("/events", form),
    await editor.patch(`/events/${own}`, form),
    await editor.patch(`/events/${ofRecruiter}`, form),
    // The form of a user who does not get the candidate.
    await editor.patch(`/events/${ofRecruiter}`, { ...form, candidateId: "" }),
  ];
  // Selecting the candidate is refused for a new event and for one that had none. Saving the event
  // that already has this candidate is accepted.
  expect(responses.map((response) => errorsOf(response).fields)).toEqual([["candidateId"], ["candidateId"], [], []]);
  // Neither of the two accepted saves has removed the candidate.
  expect(testing.store.get(event, ofRecruiter)!.candidateId).toBe(candidateId);
});

test("the members of an event are listed in pages, its author first, for users who can see the event", async () => {
  const people = ["Bohdan", "Anna", "Clara"].map((firstName) => testing.person([], { firstName }));
  const author = planner();
  const { result } = (
    await author.post(
      "/events",
      weeklyForm(
        testing,
        people.map(({ id }) => id),
      ),
    )
  ).body;
  // Two members per page. The sorting that the request asks for does not show in the expected
  // order.
  const load = (by: SignedIn, page: number) => by.get(`/events/${result}/members?page=${page}&perPage=2&orderBy=updated_at&orderDir=DESC`);
  const [first, second] = [(await load(people[0]!, 1)).body, (await load(people[0]!, 2)).body];
  const usersOf = ({ data, result: ids }: typeof first) => (ids as string[]).map((id) => data.usersEvent[id].user);
  // The author comes first and the others follow by first name, without gaps or repetitions
  // between the two pages.
  expect([...usersOf(first), ...usersOf(second)]).toEqual([author.id, people[1]!.id, people[0]!.id, people[2]!.id]);
  // The total counts all members, not just those of the page.
  expect(first.meta.total).toBe(4);
  // Somebody who cannot see the event does not get its members either.
  expect((await load(testing.person(), 1)).status).toBe(403);
});

test("a user who is removed from one occurrence sees the others, with the interviewee's name", async () => {
  // During the third occurrence, at 00:40 on 19 October in Berlin.
  testing.service.clock.moveTo(new Date("2026-10-18T22:40:00Z"));
  // The time zone decides which day counts as today: at this moment it is still 18 October in UTC.
  const [author, uninvited] = [interviewer(), testing.person([], { timezone: "Europe/Berlin" })];
  const candidateId = testing.store.insert(candidate, { firstName: "Inna", lastName: "Bondar", avatar: null });
  const form = weeklyForm(testing, [uninvited.id, guest.id], { candidateId });
  const { result } = (await author.post("/events", form)).body;
  const todaysEvents = async () => (await uninvited.get("/events/widget/today-preview")).body.result;
  // The current occurrence is reported under the id of its series.
  expect(await todaysEvents()).toEqual([result]);
  // Gives the third occurrence a record of its own, without the uninvited user.
  const moved = (
    await author.patch(`/events/${result}`, { ...form, ...thirdOccurrence, members: [guest.id], updateRecurrence: "thisEvent" })
  ).body.result;
  expect(await todaysEvents()).toEqual([]);
  const { data } = (await uninvited.get(`/events/recurrence?today=2026-10-19,2026-10-26&relations=children,candidate`)).body;
  // The calendar still delivers this occurrence, so that the page can tell it apart from the rest
  // of the series, but it is marked as not for this user and does not name the candidate.
  expect(data.event[moved]).toMatchObject({ isInvited: false, interviewee: null });
  // The user may not read candidates, so the record is missing. As a member of the series they
  // still learn whom the interview is with.
  expect(data.event[result]).toMatchObject({ candidate: null, interviewee: { id: candidateId, name: "Inna Bondar" } });
});

test("new events, changes and the removal of members are broadcast to users who can see the event", async () => {
  const [author, uninvited, stranger, reader] = [
    planner(),
    testing.person(),
    testing.person(),
    testing.person(["events.information.other.read"]),
  ];
  // All three pages are opened before the event exists, so none can miss its first message.
  const uninvitedPage = await uninvited.page("uninvited");
  const strangerPage = await stranger.page("stranger");
  const readerPage = await reader.page("reader");
  const form = weeklyForm(testing, [uninvited.id]);
  const { result } = (await author.post("/events", form)).body;
  // The members in a message depend on who receives it: an invited user finds their own id,
  // somebody else an empty list.
  const expectedEvent = (...members: string[]) => ({ name: "events:item.update", payload: { data: { id: result, members } } });
  // The page may also receive other messages about the invitation, so it is enough that this one
  // is among them.
  expect(await uninvitedPage.received()).toContainEqual(expectedEvent(uninvited.id));
  await author.patch(`/events/${result}`, { ...form, members: [guest.id], updateRecurrence: "all" });
  // The removed user gets one last message without their id, from which the page learns that the
  // event is no longer theirs. Messages read before are not returned again.
  expect(await uninvitedPage.received()).toEqual([expectedEvent()]);
  // Read for the first time here, so it holds both the creation and the change. The reader is not
  // a member, hence the two empty lists.
  expect(await readerPage.received()).toEqual([expectedEvent(), expectedEvent()]);
  expect(await strangerPage.received()).toEqual([]);
});

test("an event remains when its calendar account is deleted", async () => {
  const author = planner();
  const accountId = testing.store.insert(eventAccount, { email: "team@calendar.test" });
  const { result, data } = (await author.post("/events", weeklyForm(testing, [guest.id], { accountId }))).body;
  expect(data.event[result]).toMatchObject({ calendarAccount: accountId, googleCalendar: true });
  // A planner sees the account, and a user without permissions gets an empty list instead of an
  // error. The exact list requires that no earlier test has left an account behind.
  expect([(await author.get("/events/accounts")).body.result, (await guest.get("/events/accounts")).body.result]).toEqual([
    [accountId],
    [],
  ]);
  // Planning events is not enough to delete an account; that takes the permission for the
  // settings.
  expect((await author.delete(`/events/accounts/${accountId}`)).status).toBe(403);
  await testing.person(["settings.modules.write"]).delete(`/events/accounts/${accountId}`);
  // The reference to the account is cleared, and the event itself stays.
  expect((await author.get(`/events/${result}`)).body.data.event[result]).toMatchObject({ calendarAccount: null, googleCalendar: false });
});

test("a calendar can be connected once, only by the user who requested it", async () => {
  // Both may change the settings, so the refusal of the second user below is not due to a lack of
  // permissions.
  const [author, other] = [testing.person(["settings.modules.write", "events.module.write"]), testing.person(["settings.modules.write"])];
  expect((await planner().get("/events/google/auth-url")).status).toBe(403);
  const requestConsent = async (email: string) => {
    const url: string = (await author.get("/events/google/auth-url")).body.data;
    // Requests the page from the test server, whatever the host of the URL.
    const page = await (await fetch(url.replace(/^.*?(?=\/api)/, testing.url))).text();
    // The page of the test server carries the consent in a form field. It is read from the HTML,
    // as a browser would send it back.
    return { consent: /name="consent" value="([^"]+)"/.exec(page)![1], email };
  };
  const consentForm = await requestConsent("room@calendar.test");
  // The failed attempt of another user does not use up the consent, since the author succeeds with
  // it right afterwards.
  expect((await other.post("/events/accounts", consentForm)).status).toBe(403);
  const { body } = await author.post("/events/accounts", consentForm);
  expect(body.data.eventAccount[body.result]).toMatchObject({ email: "room@calendar.test", status: "authorized" });
  // The same consent is refused the second time, although the same user sends it.
  expect((await author.post("/events/accounts", consentForm)).status).toBe(403);
  // A new consent for the same address in other letter case leads to the existing account instead
  // of a second one.
  expect((await author.post("/events/accounts", await requestConsent("Room@calendar.test"))).body.result).toBe(body.result);
});

test("a video meeting gets its own link, which later changes keep", async () => {
  const author = planner();
  // The link in the form is deliberately a foreign one, which the server has to replace for this
  // type of meeting.
  const form = weeklyForm(testing, [guest.id], { recurrence: null, meetType: "google_meet", meetLink: "https://elsewhere.test" });
  const { result, data } = (await author.post("/events", form)).body;
  const { meetLink } = data.event[result];
  // The last part of the link has 36 characters, the length of a UUID in text form.
  expect(meetLink).toMatch(/\/meet\/.{36}$/);
  // The form still holds the foreign link, so the stored one must win over it again.
  const changed = await author.patch(`/events/${result}`, { ...form, title: "Later" });
  expect(changed.body.data.event[result]).toMatchObject({ title: "Later", meetLink });
});

test("only newly invited users are notified of an event", async () => {
  const [author, first, second] = [planner(), testing.person(), testing.person()];
  const { result } = (await author.post("/events", weeklyForm(testing, [first.id], { recurrence: null }))).body;
  // Saves the event with both members; the first one was already invited and must not hear of it
  // again.
  await author.patch(`/events/${result}`, weeklyForm(testing, [first.id, second.id], { recurrence: null }));
  const invitations = invitationsTo(result);
  expect(invitations.map(({ userId }) => userId)).toEqual([first.id, second.id]);
  // The times are in UTC: 00:30 in Berlin on 5 October is 22:30 on the 4th.
  expect(invitations[1]).toMatchObject({ eventName: "Team", from: "2026-10-04 22:30", to: "2026-10-04 23:30" });
});

test("a new event is posted to the company's chat", async () => {
  // The switch and the address are both set for this test. They stay in the shared store, so
  // events that later tests create run with them too.
  setSetting(testing.store, "events.discord.notifications.newEvent", "true");
  setSetting(testing.store, "events.discord.webhook.url", "https://chat.test/1");
  await planner().post("/events", weeklyForm(testing, [guest.id], { title: "Breakfast" }));
  // Other messages may have been sent before, so the last one is checked.
  expect(testing.service.outbox.sent.at(-1)).toMatchObject({ channel: "discord", text: "New event: Breakfast" });
});

test("events cannot be created without permission", async () =>
  expect((await guest.post("/events", weeklyForm(testing, [guest.id]))).status).toBe(403));

// The moment is chosen so that the day differs: in New York it is still Monday, 5 May, while in
// UTC it is already the 6th.
test("today's events are sorted by their times in the user's zone, including occurrences of series", async () => {
  // 23:30 on 5 May in New York.
  testing.service.clock.moveTo(new Date("2031-05-06T03:30:00Z"));
  const user = testing.person(["events.module.write"], { timezone: "America/New_York" });
  // The start is given up to the hour, and each event lasts half an hour: "2031-05-05 23" becomes
  // 23:00 to 23:30.
  const plan = async (title: string, start: string, recurrence: string[] | null = null) => {
    const times = { start: `${start}:00`, end: `${start}:30`, timezone: "America/New_York" };
    await user.post("/events", weeklyForm(testing, [user.id], { title, ...times, recurrence }));
  };
  // Created before Early, so the expected order cannot come from the order of creation. It ends at
  // the very minute the clock shows and still counts as today's.
  await plan("Late", "2031-05-05 23");
  await plan("Early", "2031-04-28 08", ["RRULE:FREQ=WEEKLY;BYDAY=MO"]);
  // In UTC this event and Late are both on 6 May, at 04:00 and 03:00. Only the user's zone
  // separates them.
  await plan("Tomorrow", "2031-05-06 00");
  // Every second Monday from 28 April gives 12 May next, so 5 May is skipped.
  await plan("Other week", "2031-04-28 09", ["RRULE:FREQ=WEEKLY;INTERVAL=2;BYDAY=MO"]);
  expect((await testing.person().get("/events/widget/today-preview")).body.result).toEqual([]);
  const today = (await user.get("/events/widget/today-preview")).body;
  expect(today.result.map((id: string) => today.data.event[id].title)).toEqual(["Early", "Late"]);
});
