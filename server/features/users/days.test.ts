/*
 * Runs requests against one service that all tests share, and checks the answers, the events on
 * open pages and the outbox. People and settings are mostly inserted straight into the store,
 * while the behaviour under test goes through routes or scheduled jobs. The tests depend on their
 * order: the birthday tests count from the starting time of the simulated clock, which the
 * archiving test later moves past midnight. People added by one test stay in the store for those
 * after it.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { notificationSetting } from "#common/records/notification.ts";
import { position } from "#common/records/position.ts";
import { role } from "#common/records/role.ts";
import { user, type User } from "#common/records/user.ts";
import { setSetting } from "../../engine/settings.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../../testing.ts";

let vorkan: Testing;
let employee: SignedIn;
let admin: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  setSetting(vorkan.store, "main.timezone", "Europe/Kyiv");
  // It is 14:00 on December 30 in Kyiv, so the next birthdays and anniversaries run over the turn
  // of the year and can't be found by comparing month and day alone.
  vorkan.service.clock.moveTo(new Date("2027-12-30T12:00:00Z"));
  employee = vorkan.person(["users.module.read", "users.location.other.read"]);
  admin = vorkan.person(["all"]);
});
afterAll(() => vorkan.close());

/**
 * The keys are the person's permissions. Without them the person can still sign in and open pages,
 * but has no special rights.
 */
const add = (firstName: string, values: Partial<User>, keys: string[] = []) => vorkan.person(keys, { firstName, ...values });
const subscribe = (userId: string) =>
  vorkan.store.insert(notificationSetting, { userId, type: "users:common.notification.personData", state: true });

describe("the next birthdays and anniversaries", () => {
  let positionId: string;
  beforeAll(() => {
    positionId = vorkan.store.insert(position, { name: "Seller" });
    // Ada's birthday is today and her work anniversary is in three days. Bob, Cem and Dan share
    // January 2, Eva follows a day later, and Fay would come second if archived people counted.
    add("Ada", { birthDate: "1990-12-30", hireDate: "2020-01-02", positionId, phone: "+380441234567" });
    add("Bob", { birthDate: "1980-01-02", hireDate: "2027-12-30" });
    add("Cem", { birthDate: "1981-01-02" });
    add("Dan", { birthDate: "1982-01-02" });
    add("Eva", { birthDate: "1983-01-03" });
    add("Fay", { birthDate: "1983-12-31", status: "archived" });
  });
  // The answer lists ids in `result` and the records by id in `data.user`, so mapping the ids
  // keeps the order of the widget. By default, each call asks as a newly created person.
  const listWidget = async (widget: string, who = vorkan.person()) => {
    const { result, data } = (await who.get(`/users/widget/${widget}`)).body;
    return result.map((id: string) => data.user[id]) as Record<string, unknown>[];
  };

  it("are those of at least three people, with everybody of the last day", async () => {
    const birthdays = await listWidget("birthdate-preview");
    // Ada, Bob and Cem already make three, but Dan has the same birthday as the third and is
    // included, while Eva is not. The names are sorted because the test does not fix an order
    // within a day.
    expect(birthdays.map(({ firstName }) => firstName).sort()).toEqual(["Ada", "Bob", "Cem", "Dan"]);
    // Bob's first day at work is today
    expect((await listWidget("anniversary-preview")).map(({ firstName }) => firstName)).toEqual(["Ada"]);
  });

  it("show the year of birth only to users who can see it in the record, and the phone number to nobody", async () => {
    const [ada] = await listWidget("birthdate/1");
    // Month and day stay, and the year is replaced by 0000.
    expect(ada).toMatchObject({ birthDate: "0000-12-30", position: positionId });
    expect(ada).not.toHaveProperty("phone");
    expect((await listWidget("birthdate/1", admin))[0]).toMatchObject({ birthDate: "1990-12-30" });
  });

  it("start with today in the user's time zone", async () => {
    // in the easternmost time zone it is already December 31
    const easternmost = vorkan.person([], { timezone: "Pacific/Kiritimati" });
    // There, 12:00 UTC is 02:00 on December 31. Ada's birthday has passed and Fay is archived, so
    // the first one left is on January 2.
    expect((await listWidget("birthdate/1", easternmost))[0]).toMatchObject({ birthDate: "0000-01-02" });
  });

  it("have the same properties in calendars", async () => {
    const calendarPath = "/users/common?todayBirthDate=2027-12-30,2027-12-31";
    const { result, data } = (await admin.get(calendarPath)).body;
    expect(data.user[result[0]]).toMatchObject({ firstName: "Ada", birthDate: "1990-12-30" });
    expect(data.user[result[0]]).not.toHaveProperty("phone");
    // without the permission, the list ignores the filter by birth date, so it also contains people without one
    const all = await vorkan.person().get(calendarPath);
    // It is enough that both values occur, since the list also contains everybody else added so
    // far.
    expect(Object.values<User>(all.body.data.user).map(({ birthDate }) => birthDate)).toEqual(expect.arrayContaining(["0000-12-30", null]));
  });
});

it("counts employees by the filters of a widget, and none without permission to see the list", async () => {
  const roleId = vorkan.store.insert(role, { name: "Counted", permissions: ["recruiter"] });
  // One person for each status, all with the same role, so that the filter by role keeps other
  // people out of the count: active and blocked make 2, and all four make 4.
  for (const status of ["active", "blocked", "inactive", "archived"] as const) add("Zoe", { roleId, status });
  const count = async (person: SignedIn, query: string) => (await person.get(`/users/widget/count-preview?${query}`)).body.data;
  // by default, the widget counts active, invited and blocked employees
  expect([await count(admin, `roles=${roleId}`), await count(admin, `roles=${roleId}&status=all`)]).toEqual([2, 4]);
  expect(await count(vorkan.person(), "")).toBe(0);
  // the active employee with this role, and the administrator
  expect((await admin.get("/users/common/actual")).body.data.recruiters).toBe(2);
});

it("archives employees, but not the owner, at the end of their last day in the company's time zone", async () => {
  // Both have the same last day, so the role alone explains why one is archived and the other is
  // not.
  const leaving = add("Ira", { dismissalDate: "2027-12-30" });
  const owner = add("Oleh", { dismissalDate: "2027-12-30" }, ["owner"]);
  // With the subscription, the empty list at the end can't be explained by a missing setting.
  subscribe(employee.id);
  const [page, leavingPage] = [await employee.page("a"), await leaving.page("b")];
  // The times must ascend around midnight in Kyiv, which is 22:00 UTC. The job at 21:59 still sees
  // December 30, which is not after the last day, and asks to run again at 22:00 instead of an
  // hour later. It is therefore due at 22:01 and finds December 31.
  const statusAt = async (time: string) => {
    vorkan.service.clock.moveTo(new Date(time));
    await vorkan.service.jobs.runDue();
    return vorkan.store.get(user, leaving.id)!.status;
  };
  expect(await statusAt("2027-12-30T21:59:00Z")).toBe("active");
  expect(await statusAt("2027-12-30T22:01:00Z")).toBe("archived");
  // Waits until archiving has ended the session of the open page.
  await leavingPage.ended();
  expect(vorkan.store.get(user, owner.id)!.status).toBe("active");
  // users who cannot see dismissed employees receive no event about them
  expect(await page.received()).toEqual([]);
});

it("notifies subscribers of changed data, except the user who changed them", async () => {
  const changed = add("Lev", { lastName: "Danyliuk" });
  const notSubscribed = vorkan.person(["users.module.read"], {});
  const [editor, subscriber] = [vorkan.person(["all"]), vorkan.person(["all"])];
  for (const { id } of [editor, subscriber]) subscribe(id);
  // The pages must be open before the changes, as they collect the events that arrive from then
  // on.
  const pages = await Promise.all([editor, subscriber, notSubscribed].map((person) => person.page(person.id)));
  // The last name is sent with its old value, so only the phone number counts as changed and
  // `parts` contains nothing but contacts.
  await editor.patch(`/users/common/${changed.id}`, { phone: "+380441234567", lastName: "Danyliuk" });
  // nobody is notified of an unchanged phone number, a time zone or a password
  await editor.patch(`/users/common/${changed.id}`, { phone: "+380441234567", timezone: "Europe/Paris" });
  await editor.patch(`/users/common/${changed.id}`, { password: "another" });
  const notifications = (await Promise.all(pages.map((page) => page.received()))).map((events) =>
    events.filter(({ name }) => name === "users:common.notification.personData").map(({ payload }) => payload.data),
  );
  // The lists follow the order of the pages: editor, subscriber, not subscribed. Three requests
  // lead to a single notification.
  expect(notifications).toEqual([[], [{ changed_user_id: changed.id, name: "Lev Danyliuk", parts: ["contacts"] }], []]);
});

describe("settings of employees", () => {
  const save = (person: SignedIn, key: string, value: unknown) => person.put("/settings", { data: [{ key, value }] });
  beforeAll(() => {
    admin = vorkan.person(["all"]); // the previous session has expired
  });

  it("are saved with the permission of their tab", async () => {
    const adminRole = vorkan.store.get(user, admin.id)!.roleId!;
    const manager = vorkan.person(["users.module.read", "settings.modules.write"]);
    // Reads as the administrator, so that an undefined value means that nothing was stored, not
    // that the manager may not see it.
    const readSetting = async (key: string) => (await admin.get("/settings")).body.data.settings[key]?.value;
    await save(manager, "users.formatName", "first.middle.last");
    await save(manager, "users.discord.notification.newUser", true);
    expect([await readSetting("users.formatName"), await readSetting("users.discord.notification.newUser")]).toEqual([
      "first.middle.last",
      undefined,
    ]);
    // the default role cannot be the administrator's: only administrators could invite people then
    for (const by of [manager, admin]) expect(errorsOf(await save(by, "users.defaultRoleId", adminRole)).status).toBe(422);
    // The same key is accepted with another role, so the refusal above depends on the role that
    // was chosen.
    expect((await save(admin, "users.defaultRoleId", vorkan.store.get(user, manager.id)!.roleId)).status).toBe(200);
  });

  it("can announce new employees in the company's chat", async () => {
    await save(admin, "users.discord.notification.newUser", true);
    await save(admin, "users.discord.webhook.url", "https://chat.test/secret");
    const roleId = vorkan.store.get(user, admin.id)!.roleId;
    await admin.post("/users/common", { firstName: "Nina", lastName: "Savchuk", email: "nina@vorkan.test", roleId });
    // Creating an employee without a password also sends a letter with a generated one, so the
    // outbox is filtered by kind.
    const [greeting] = vorkan.service.outbox.sent.filter(({ kind }) => kind === "notice");
    expect(greeting).toMatchObject({ channel: "discord", text: "Nina Savchuk has joined the company" });
  });
});
