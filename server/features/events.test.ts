import { setImmediate as nextTurn } from "node:timers/promises";
import { afterAll, beforeAll, expect, test } from "vitest";
import { addDays } from "#common/calendarDays.ts";
import type { EventNotification } from "#common/notifications/events.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidatesVacancy } from "#common/records/candidateHiring.ts";
import { department } from "#common/records/department.ts";
import { location } from "#common/records/location.ts";
import { notification } from "#common/records/notification.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { event, eventAccount, usersEvent, type Event } from "#common/records/event.ts";
import { setSetting } from "../engine/settings.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { listCalendar, weeklyForm } from "./events/testing.ts";

let testing: Testing;
let guest: SignedIn;
beforeAll(async () => {
  testing = await startTesting();
  guest = testing.person();
});
afterAll(() => testing.close());

const interviewPermissions = ["candidates.information.events.read", "candidates.information.main.read"];
const planner = () => testing.person(["events.module.write"]);
const weeklyTimes = ["10-05 00:30", "10-12 00:30", "10-19 00:30", "10-26 00:30", "11-02 00:30"];
const team = (times: string[], title = "Team") => times.map((time) => `${time} ${title}`);

// Third occurrence, on 19 October, as identified by pages.
const third = { childrenStartDate: "2026-10-18 22:30", childrenEndDate: "2026-10-18 23:30" };
const later = { title: "Late", start: "2026-10-20 10:00", end: "2026-10-20 11:00" };

test.each([
  ["this one", "thisEvent", { ...third, ...later }, [...team([...weeklyTimes.slice(0, 2), ...weeklyTimes.slice(3)]), "10-20 10:00 Late"]],
  [
    "this and the following",
    "thisAndFollowing",
    { ...third, title: "Late", start: "2026-10-19 10:00", end: "2026-10-19 11:00" },
    [...team(weeklyTimes.slice(0, 2)), ...team(["10-19 10:00", "10-26 10:00", "11-02 10:00"], "Late")],
  ],
  [
    "this one and no more",
    "thisAndFollowing",
    { ...third, ...later, recurrence: null, status: null },
    [...team(weeklyTimes.slice(0, 2)), "10-20 10:00 Late"],
  ],
  [
    "the first and the following",
    "thisAndFollowing",
    { title: "Late", start: "2026-10-05 10:00", end: "2026-10-05 11:00" },
    team(["10-05 10:00", "10-12 10:00", "10-19 10:00", "10-26 10:00", "11-02 10:00"], "Late"),
  ],
  ["all", "all", { ...third, title: "Late" }, team(weeklyTimes, "Late")],
  ["all, as a single one", "all", { ...third, ...later, recurrence: null }, ["10-20 10:00 Late"]],
])("a change of %s touches no other", async (_, updateRecurrence, change, expected) => {
  const by = planner();
  const form = weeklyForm(testing, [guest.id]);
  const { result } = (await by.post("/events", form)).body;
  expect(await listCalendar(by)).toEqual(team(weeklyTimes));
  const changed = await by.patch(`/events/${result}`, { ...form, ...change, updateRecurrence });
  expect(changed.body.data.event[changed.body.result]).toMatchObject({ title: "title" in change ? change.title : "Team" });
  expect(await listCalendar(by)).toEqual([...expected].sort());
});

test.each([
  ["thisEvent", [...weeklyTimes.slice(0, 2), ...weeklyTimes.slice(3)]],
  ["thisAndFollowing", weeklyTimes.slice(0, 2)],
  ["all", []],
])("a deletion of %s leaves the others", async (scope, expected) => {
  const by = planner();
  const { result } = (await by.post("/events", weeklyForm(testing, [guest.id]))).body;
  const query = new URLSearchParams({ updateRecurrence: scope, ...third });
  expect((await by.delete(`/events/${result}?${query}`)).status).toBe(200);
  expect(await listCalendar(by)).toEqual(team(expected));
});

test("the list of all events is complete while some are being deleted", async () => {
  const { store } = testing;
  const chief = testing.person(["events.information.other.read"]);
  const times = { start: "2041-05-06 08:00", end: "2041-05-06 09:00", lastEnd: "2041-05-06 09:00", timezone: "utc" };
  const ids = Array.from({ length: 900 }, () => store.insert(event, { title: "Kept", ...times }));
  const inOrder = store.all<{ id: string }>("SELECT id FROM event WHERE start = ? ORDER BY createdAt, id", times.start);
  const deleted = inOrder.slice(0, 200).map(({ id }) => id);
  const response = chief.get("/events?itSelf=false&today=2041-05-06");
  for (const id of deleted) {
    store.remove(event, id);
    await nextTurn();
  }
  const found = new Set((await response).body.result);
  expect(ids.filter((id) => !found.has(id) && !deleted.includes(id))).toEqual([]);
});

test("requests for centuries of occurrences are rejected", async () => {
  const by = planner();
  const { result } = (await by.post("/events", weeklyForm(testing, [guest.id], { recurrence: ["RRULE:FREQ=DAILY"] }))).body;
  const far = { updateRecurrence: "thisAndFollowing", childrenStartDate: "2199-10-04 22:30" };
  expect(errorsOf(await by.get("/events/recurrence?today=1900-01-01,2199-12-31"))).toMatchObject({ status: 422, fields: ["today"] });
  expect(errorsOf(await by.delete(`/events/${result}?${new URLSearchParams(far)}`)).fields).toEqual(["childrenStartDate"]);
});

test("moved and deleted occurrences shift with their series, also into a new one", async () => {
  const by = planner();
  const form = weeklyForm(testing, [guest.id]);
  const { result } = (await by.post("/events", form)).body;
  const moved = (await by.patch(`/events/${result}`, { ...form, ...third, ...later, updateRecurrence: "thisEvent" })).body.result;
  await by.delete(`/events/${result}?updateRecurrence=thisEvent&childrenStartDate=2026-10-25 23:30`);
  await by.patch(`/events/${result}`, { ...form, start: "2026-10-05 09:00", end: "2026-10-05 10:00", updateRecurrence: "all" });
  expect(await listCalendar(by)).toEqual(["10-05 09:00 Team", "10-12 09:00 Team", "10-20 10:00 Late", "11-02 09:00 Team"]);

  const second = { childrenStartDate: "2026-10-12 07:00", start: "2026-10-12 12:00", end: "2026-10-12 13:00" };
  await by.patch(`/events/${result}`, { ...form, ...second, updateRecurrence: "thisAndFollowing" });
  expect(await listCalendar(by)).toEqual(["10-05 09:00 Team", "10-12 12:00 Team", "10-20 10:00 Late", "11-02 12:00 Team"]);

  const own = { childrenStartDate: "2026-10-20 08:00", updateRecurrence: "thisEvent" };
  await by.patch(`/events/${moved}`, { ...form, ...own, title: "Later", start: "2026-10-21 10:00", end: "2026-10-21 11:00" });
  expect(await listCalendar(by)).toContain("10-21 10:00 Later");
  expect(errorsOf(await by.patch(`/events/${moved}`, { ...form, ...own }))).toMatchObject({ status: 422, fields: ["childrenStartDate"] });
});

const mornings = { start: "2026-10-05 09:00", end: "2026-10-05 10:00" };
const byDays = (days: string, more = ";COUNT=6") => [`RRULE:FREQ=WEEKLY;BYDAY=${days}${more}`];

test.each([
  [
    "Wednesdays and Fridays",
    { recurrence: byDays("WE,FR"), updateRecurrence: "all" },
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
      recurrence: byDays("TU,WE"),
      updateRecurrence: "thisAndFollowing",
    },
    ["10-06 09:00 Team", "10-13 10:00 Late", "10-14 09:00 Guests", "10-20 09:00 Team", "10-21 09:00 Team"],
  ],
])("on %s, deleted occurrences stay deleted, and changed ones stay if the new rule includes their day", async (_, change, expected) => {
  const by = planner();
  const form = weeklyForm(testing, [guest.id], { ...mornings, recurrence: byDays("MO,WE") });
  const { result } = (await by.post("/events", form)).body;
  const changeOne = (childrenStartDate: string, values: object) =>
    by.patch(`/events/${result}`, { ...form, childrenStartDate, ...values, updateRecurrence: "thisEvent" });
  await by.delete(`/events/${result}?updateRecurrence=thisEvent&childrenStartDate=2026-10-07 07:00`);
  await changeOne("2026-10-12 07:00", { title: "Late", start: "2026-10-13 10:00", end: "2026-10-13 11:00" });
  await changeOne("2026-10-14 07:00", { title: "Guests", start: "2026-10-14 09:00", end: "2026-10-14 10:00" });
  await by.patch(`/events/${result}`, { ...form, ...change });
  expect(await listCalendar(by)).toEqual(expected);
});

test.each([
  ["thisAndFollowing", ["10-05 00:30 Team", "10-12 00:30 Team", "10-20 10:00 New", "10-26 00:30 New", "11-02 00:30 New"]],
  ["all", ["10-05 00:30 New", "10-12 00:30 New", "10-20 10:00 New", "10-26 00:30 New", "11-02 00:30 New"]],
])(
  "a change of a moved occurrence for %s applies only the latest changes, and notifies each member once",
  async (updateRecurrence, expected) => {
    const [by, alone, added] = [planner(), testing.person(), testing.person()];
    const form = weeklyForm(testing, [guest.id]);
    const { result } = (await by.post("/events", form)).body;
    const own = { ...form, ...later, description: "In the garden", members: [guest.id, alone.id] };
    const moved = (await by.patch(`/events/${result}`, { ...own, ...third, updateRecurrence: "thisEvent" })).body.result;
    const times = updateRecurrence === "all" ? {} : { start: later.start, end: later.end };
    const change = { ...own, start: form.start, end: form.end, ...times, title: "New", members: [guest.id, alone.id, added.id] };
    const response = await by.patch(`/events/${moved}?relations=members`, {
      ...change,
      childrenStartDate: "2026-10-20 08:00",
      updateRecurrence,
    });
    expect(await listCalendar(by)).toEqual(expected);

    const { data, result: written } = response.body;
    const peopleOf = (id: string) => data.event[id].members.map((row: string) => data.usersEvent[row].user);
    expect(data.event[written].description).toBeNull();
    expect([peopleOf(written), peopleOf(moved)]).toEqual([
      [by.id, guest.id, added.id],
      [by.id, guest.id, alone.id, added.id],
    ]);
    const notifications = testing.store.find(
      notification,
      "type = 'events:item.notification.new' AND userId IN (?, ?, ?)",
      guest.id,
      alone.id,
      added.id,
    );
    const ofThese = notifications.filter(({ data: json }) =>
      [result, moved, written].includes((JSON.parse(json) as EventNotification).eventId),
    );
    expect(ofThese.map(({ userId }) => userId).sort()).toEqual([guest.id, alone.id, added.id].sort());
  },
);

test("a change of an occurrence is rejected if a colleague has changed it since", async () => {
  const by = planner();
  const form = weeklyForm(testing, [guest.id]);
  const { result, data } = (await by.post("/events", form)).body;
  const headers = { "if-match": data.event[result].updatedAt };
  testing.moveClock(60_000);
  const change = { ...form, ...third, ...later, updateRecurrence: "thisEvent" };
  expect((await by.patch(`/events/${result}`, change, headers)).status).toBe(200);
  expect((await by.patch(`/events/${result}`, { ...change, title: "Later" }, headers)).status).toBe(412);
});

test.each([
  ["a zone that nobody knows", { timezone: "Mars/Base" }, "timezone"],
  ["an end before the start", { end: "2026-10-04 01:30" }, "end"],
  ["a series that ends before it starts", { recurrence: ["RRULE:FREQ=DAILY;UNTIL=20200101T000000Z"] }, "recurrence"],
  ["a rule that would never end", { recurrence: ["RRULE:FREQ=SECONDLY;BYMONTH=2;BYMONTHDAY=30"] }, "recurrence"],
  ["a rule as long as a book", { recurrence: [`RRULE:FREQ=WEEKLY;BYDAY=${"MO,".repeat(10_000)}MO`] }, "recurrence"],
  ["a link that would run", { meetType: "custom", meetLink: "javascript:alert(1)" }, "meetLink"],
  ["a link to no page", { meetType: "custom", meetLink: "ftp://files.example.com" }, "meetLink"],
  ["nobody", { members: [] }, "members"],
  ["a calendar account that is none", { accountId: "none" }, "accountId"],
])("an event with %s is refused", async (_, wrong, field) =>
  expect(errorsOf(await planner().post("/events", weeklyForm(testing, [guest.id], wrong)))).toEqual({
    status: 422,
    name: "validation",
    fields: [field],
  }),
);

test("a series starts on the first day of its rule, and its link becomes absolute", async () => {
  const by = planner();
  const weekdays = { start: "2026-10-03 09:00", end: "2026-10-03 10:00", recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO,TU,WE,TH,FR"] };
  const form = weeklyForm(testing, [by.id, guest.id], { ...weekdays, meetType: "custom", meetLink: "meet.example.com/x" });
  const { body } = await by.post("/events?relations=members", form);
  const created = body.data.event[body.result];
  expect(created).toMatchObject({ start: "2026-10-05 07:00", end: "2026-10-05 08:00", meetLink: "https://meet.example.com/x" });
  const members = created.members.map((id: string) => body.data.usersEvent[id]);
  expect(members).toMatchObject([{ user: by.id, role: "creator" }, { user: guest.id }]);
});

test.each([
  ["its author", "author", [], 200, 200],
  ["a guest", "guest", ["events.module.write"], 200, 403],
  ["somebody else", "other", ["events.module.write"], 403, 403],
  ["who sees all events", "other", ["events.information.other.read"], 200, 403],
  ["who sees those of employees", "other", ["users.information.events.other.read", "users.module.read"], 200, 403],
  ["who would see those of employees, but knows none", "other", ["users.information.events.other.read"], 403, 403],
  ["who sees those of candidates, and this has none", "other", [...interviewPermissions], 403, 403],
  ["who sees and changes all events", "other", ["events.information.other.read", "events.other.write"], 200, 200],
] as const)("reading and changing an event: %s", async (_, who, keys, reads, writes) => {
  const author = planner();
  const by = who === "author" ? author : testing.person([...keys]);
  const form = weeklyForm(testing, [who === "guest" ? by.id : guest.id], { recurrence: null, title: "Secret" });
  const { result } = (await author.post("/events", form)).body;
  expect((await by.get(`/events/${result}`)).status).toBe(reads);
  expect((await by.patch(`/events/${result}`, { ...form, title: "Secret no more" })).status).toBe(writes);
  const listed = (await by.get("/events?itSelf=false&search=Secret&today=2026-10-04")).body.result.includes(result);
  expect(listed).toBe(who !== "other" || (keys as readonly string[]).includes("events.information.other.read"));
  expect((await by.delete(`/events/${result}`)).status).toBe(writes);
});

test("events with people and candidates of other offices are not for those who know only their own", async () => {
  const [kyiv, lviv] = ["Kyiv", "Lviv"].map((name) => testing.store.insert(location, { name, country: "UA" })) as [string, string];
  const keys = ["users.information.events.other.read", "users.module.read", ...interviewPermissions];
  const [by, near, far] = [
    testing.person(["events.module.write"], { locationId: kyiv }),
    ...[kyiv, lviv].map((locationId) => testing.person(keys, { locationId })),
  ];
  const candidateId = testing.store.insert(candidate, { firstName: "Inna" });
  const vacancyId = testing.store.insert(vacancy, { name: "Baker" });
  testing.store.insert(candidatesVacancy, { candidateId, vacancyId, locationId: kyiv });
  const { result } = (await by!.post("/events", weeklyForm(testing, [testing.person([], { locationId: kyiv }).id], { candidateId }))).body;
  expect([(await near!.get(`/events/${result}`)).status, (await far!.get(`/events/${result}`)).status]).toEqual([200, 403]);
  const person = (await near!.get(`/users/common/${by!.id}?relations=linked_events`)).body.data;
  const [linked] = person.user[by!.id].linkedEvents;
  expect(person.event[person.usersEvent[linked].event]).toMatchObject({ title: "Team", type: expect.any(String) });
  // Events can have a thousand guests, who are not needed here.
  expect([person.user, person.usersEvent].map((found) => Object.keys(found).length)).toEqual([1, 1]);
  expect((await near!.get(`/candidates/common/${candidateId}?relations=events`)).body.data.candidate[candidateId].events).toEqual([result]);
  testing.store.update(candidatesVacancy, testing.store.find(candidatesVacancy, "candidateId = ?", candidateId)[0]!.id, {
    locationId: lviv,
  });
  expect((await far!.get(`/events/${result}`)).status).toBe(200);
});

test("an employee is returned with planned events and only the latest past ones", async () => {
  const [reader, busy] = [testing.person(["all"]), testing.person()];
  const addEvent = (title: string, day: string) => {
    const eventId = testing.store.insert(event, { title, start: `${day} 10:00`, end: `${day} 11:00`, lastEnd: `${day} 11:00` });
    testing.store.insert(usersEvent, { eventId, userId: busy.id });
  };
  addEvent("First", "2001-01-01");
  for (let count = 0; count < 100; count += 1) addEvent("Later", addDays("2002-01-01", count));
  for (let count = 0; count < 101; count += 1) addEvent("Planned", addDays("2052-01-01", count));
  const { data } = (await reader.get(`/users/common/${busy.id}?relations=linked_events`)).body;
  const titles = data.user[busy.id].linkedEvents.map((id: string) => data.event[data.usersEvent[id].event].title);
  expect([titles.length, titles.includes("First")]).toEqual([201, false]);
});

test("a user who is invited to a single occurrence sees only that one; readers of all events see it once", async () => {
  const [by, alone, chief] = [planner(), testing.person(), testing.person(["events.information.other.read"])];
  const form = weeklyForm(testing, [guest.id], { title: "Review" });
  const { result } = (await by.post("/events", form)).body;
  await by.patch(`/events/${result}`, { ...form, ...third, ...later, members: [alone.id, chief.id], updateRecurrence: "thisEvent" });
  expect(await listCalendar(alone)).toEqual(["10-20 10:00 Late"]);
  expect((await alone.get(`/events/${result}`)).status).toBe(403);
  const allEvents = await chief.get("/events?itSelf=false&search=Late&today=2026-10-20");
  expect(Object.values<Event>(allEvents.body.data.event ?? {}).filter(({ seriesId }) => seriesId === result)).toEqual([]);

  const [page, [id]] = [await alone.page("alone"), (await alone.get("/events?today=2026-10-20")).body.result];
  await by.patch(`/events/${id}`, { ...form, ...later, members: [alone.id], updateRecurrence: "thisEvent" });
  await by.delete(`/events/${result}?updateRecurrence=all`);
  expect((await page.received()).map(({ name, payload }) => [name, payload.data?.id])).toEqual([
    ["events:item.update", id],
    ["records:item.delete", id],
  ]);
});

test("a calendar lists the events of its days, filtered by the members' departments", async () => {
  const { store } = testing;
  const by = planner();
  const [sales, sewing] = ["Sales", "Sewing"].map((name) => store.insert(department, { name })) as [string, string];
  const [seller, tailor] = [sales, sewing].map((departmentId) => testing.person([], { departmentId }).id) as [string, string];
  const plan = (title: string, members: string[], start: string, end: string, recurrence: string[] | null = null) =>
    by.post("/events", weeklyForm(testing, members, { title, start, end, recurrence }));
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
    const responses = await Promise.all(["", "/recurrence"].map((path) => by.get(`/events${path}?${query}`)));
    const found = responses.flatMap(({ body }) => body.result.map((id: string) => body.data.event[id].title));
    expect({ query, found: found.sort() }).toEqual({ query, found: titles });
  }
});

test("a user who is removed from one occurrence sees the others, with the interviewee's name", async () => {
  testing.service.clock.moveTo(new Date("2026-10-18T22:40:00Z"));
  const [by, uninvited] = [planner(), testing.person([], { timezone: "Europe/Berlin" })];
  const candidateId = testing.store.insert(candidate, { firstName: "Inna", lastName: "Bondar", avatar: null });
  const form = weeklyForm(testing, [uninvited.id, guest.id], { candidateId });
  const { result } = (await by.post("/events", form)).body;
  const today = async () => (await uninvited.get("/events/widget/today-preview")).body.result;
  expect(await today()).toEqual([result]);
  const moved = (await by.patch(`/events/${result}`, { ...form, ...third, members: [guest.id], updateRecurrence: "thisEvent" })).body
    .result;
  expect(await today()).toEqual([]);
  const { data } = (await uninvited.get(`/events/recurrence?today=2026-10-19,2026-10-26&relations=children,candidate`)).body;
  expect(data.event[moved]).toMatchObject({ isInvited: false, interviewee: null });
  expect(data.event[result]).toMatchObject({ candidate: null, interviewee: { id: candidateId, name: "Inna Bondar" } });
});

test("new events, changes and the removal of members are broadcast to users who can see the event", async () => {
  const [by, uninvited, stranger, chief] = [
    planner(),
    testing.person(),
    testing.person(),
    testing.person(["events.information.other.read"]),
  ];
  const [page, other, all] = [await uninvited.page("left"), await stranger.page("stranger"), await chief.page("chief")];
  const form = weeklyForm(testing, [uninvited.id]);
  const { result } = (await by.post("/events", form)).body;
  const updateEvent = (...members: string[]) => ({ name: "events:item.update", payload: { data: { id: result, members } } });
  expect(await page.received()).toContainEqual(updateEvent(by.id, uninvited.id));
  await by.patch(`/events/${result}`, { ...form, members: [guest.id], updateRecurrence: "all" });
  expect(await page.received()).toEqual([updateEvent(by.id, guest.id)]);
  expect(await all.received()).toEqual([updateEvent(by.id, uninvited.id), updateEvent(by.id, guest.id)]);
  expect(await other.received()).toEqual([]);
});

test("an event remains when its calendar account is deleted", async () => {
  const by = planner();
  const accountId = testing.store.insert(eventAccount, { email: "team@calendar.test" });
  const { result, data } = (await by.post("/events", weeklyForm(testing, [guest.id], { accountId }))).body;
  expect(data.event[result]).toMatchObject({ calendarAccount: accountId, googleCalendar: true });
  expect([(await by.get("/events/accounts")).body.result, (await guest.get("/events/accounts")).body.result]).toEqual([[accountId], []]);
  expect((await by.delete(`/events/accounts/${accountId}`)).status).toBe(403);
  await testing.person(["settings.modules.write"]).delete(`/events/accounts/${accountId}`);
  expect((await by.get(`/events/${result}`)).body.data.event[result]).toMatchObject({ calendarAccount: null, googleCalendar: false });
});

test("a calendar can be connected once, only by the user who requested it", async () => {
  const [by, other] = [testing.person(["settings.modules.write", "events.module.write"]), testing.person(["settings.modules.write"])];
  expect((await planner().get("/events/google/auth-url")).status).toBe(403);
  const requestConsent = async (email: string) => {
    const url: string = (await by.get("/events/google/auth-url")).body.data;
    const page = await (await fetch(url.replace(/^.*?(?=\/api)/, testing.url))).text();
    return { consent: /name="consent" value="([^"]+)"/.exec(page)![1], email };
  };
  const consentForm = await requestConsent("room@calendar.test");
  expect((await other.post("/events/accounts", consentForm)).status).toBe(403);
  const { body } = await by.post("/events/accounts", consentForm);
  expect(body.data.eventAccount[body.result]).toMatchObject({ email: "room@calendar.test", status: "authorized" });
  expect((await by.post("/events/accounts", consentForm)).status).toBe(403);
  expect((await by.post("/events/accounts", await requestConsent("Room@calendar.test"))).body.result).toBe(body.result);
});

test("a video meeting gets its own link, which later changes keep", async () => {
  const by = planner();
  const form = weeklyForm(testing, [guest.id], { recurrence: null, meetType: "google_meet", meetLink: "https://elsewhere.test" });
  const { result, data } = (await by.post("/events", form)).body;
  const { meetLink } = data.event[result];
  expect(meetLink).toMatch(/\/meet\/.{36}$/);
  const changed = await by.patch(`/events/${result}`, { ...form, title: "Later" });
  expect(changed.body.data.event[result]).toMatchObject({ title: "Later", meetLink });
});

test("only newly invited users are notified of an event", async () => {
  const [by, first, second] = [planner(), testing.person(), testing.person()];
  const { result } = (await by.post("/events", weeklyForm(testing, [first.id], { recurrence: null }))).body;
  await by.patch(`/events/${result}`, weeklyForm(testing, [first.id, second.id], { recurrence: null }));
  const notifications = testing.store
    .find(notification, "type = 'events:item.notification.new'")
    .map(({ userId, data }) => ({ userId, ...(JSON.parse(data) as EventNotification) }))
    .filter(({ eventId }) => eventId === result);
  expect(notifications.map(({ userId }) => userId)).toEqual([first.id, second.id]);
  expect(notifications[1]).toMatchObject({ eventName: "Team", from: "2026-10-04 22:30", to: "2026-10-04 23:30" });
});

test("a new event is posted to the company's chat", async () => {
  setSetting(testing.store, "events.discord.notifications.newEvent", "true");
  setSetting(testing.store, "events.discord.webhook.url", "https://chat.test/1");
  await planner().post("/events", weeklyForm(testing, [guest.id], { title: "Breakfast" }));
  expect(testing.service.outbox.sent.at(-1)).toMatchObject({ channel: "discord", text: "New event: Breakfast" });
});

test("events cannot be created without permission", async () =>
  expect((await guest.post("/events", weeklyForm(testing, [guest.id]))).status).toBe(403));

test("today's events are sorted by their times in the user's zone, including occurrences of series", async () => {
  // 23:30 there, and the next day in most of the world.
  testing.service.clock.moveTo(new Date("2031-05-06T03:30:00Z"));
  const by = testing.person(["events.module.write"], { timezone: "America/New_York" });
  const plan = async (title: string, start: string, recurrence: string[] | null = null) => {
    const times = { start: `${start}:00`, end: `${start}:30`, timezone: "America/New_York" };
    await by.post("/events", weeklyForm(testing, [by.id], { title, ...times, recurrence }));
  };
  await plan("Late", "2031-05-05 23");
  await plan("Early", "2031-04-28 08", ["RRULE:FREQ=WEEKLY;BYDAY=MO"]);
  await plan("Tomorrow", "2031-05-06 00");
  await plan("Other week", "2031-04-28 09", ["RRULE:FREQ=WEEKLY;INTERVAL=2;BYDAY=MO"]);
  expect((await testing.person().get("/events/widget/today-preview")).body.result).toEqual([]);
  const today = (await by.get("/events/widget/today-preview")).body;
  expect(today.result.map((id: string) => today.data.event[id].title)).toEqual(["Early", "Late"]);
});
