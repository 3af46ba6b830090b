/*
 * Runs notifiers against a started test service whose store is shared by all tests here. Two
 * notifiers, created on loading, take over the rules of existing types: one is off by default, the
 * other on. The first test checks who gets an event and a stored row, the second checks large
 * audiences that continue in jobs, and the last changes settings by requests. People created by
 * one test still exist in the next.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { declareNotification, isEnabled } from "#common/notification.ts";
import { notificationDeclarations } from "#common/notifications/index.ts";
import { careerPageChanged, vacancyPublished } from "#common/notifications/vacancies.ts";
import { notification } from "#common/records/notification.ts";
import { user } from "#common/records/user.ts";
import { errorsOf, key, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { createNotifier } from "./notifications.ts";

// Replaces the rules of two existing notification types.
const { type } = careerPageChanged;
/**
 * Being off by default, this type needs a setting with state true, and `sendToAll` finds its
 * candidates through those settings.
 */
const declared = declareNotification<{ pet: string }>(type, { translationKey: "", isOffByDefault: true });
/**
 * Cats are open to everybody and other pets need the permission, so one notifier covers both
 * outcomes of the eligibility check.
 */
const fedNotifier = createNotifier(declared, ({ pet }, { person }) => pet === "cat" || person.can(key("pets.dogs.read")));
/**
 * Without `isOffByDefault`, `sendToAll` starts from all users with status 'active'.
 */
const lostNotifier = createNotifier(declareNotification<{ pet: string }>(vacancyPublished.type, { translationKey: "" }));

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(async () => {
  await vorkan.close();
  // Restores the original rules for other tests.
  vi.resetModules();
});

const switchType = (by: SignedIn, overrides = {}) => by.patch("/notifications/settings", { type, state: true, ...overrides });
/**
 * The write permission is needed for `switchType`, which otherwise gets a 403.
 */
const person = (...permissions: string[]) => vorkan.person(["profile.settings.notifications.write", ...permissions]);

it("notifies permitted people who enabled the type, except for the user who caused it", async () => {
  const [keeper, friend, neighbour, unsubscribed, blocked, invited] = [
    person("pets.dogs.read"),
    person("pets.dogs.read"),
    person(),
    person("pets.dogs.read"),
    person(),
    person(),
  ];
  for (const recipient of [keeper, friend, neighbour, unsubscribed, blocked, invited])
    expect((await switchType(recipient)).status).toBe(200);
  // Leaves a stored setting with state false, unlike `neverSubscribed`, who has no setting for
  // this type.
  await switchType(unsubscribed, { state: false });
  vorkan.store.run("UPDATE user SET status = 'blocked' WHERE id = ?", blocked.id);
  // Invited people see their notifications after signing in.
  vorkan.store.run("UPDATE user SET status = 'invited' WHERE id = ?", invited.id);
  const people = { keeper, friend, neighbour, unsubscribed, neverSubscribed: person("pets.dogs.read") };
  const pages = await Promise.all(Object.entries(people).map(async ([name, user]) => ({ name, page: await user.page(name) })));
  // Each call yields the events since the previous one: the second expectation below no longer
  // contains the dog.
  const receivedEvents = async () => {
    const received = await Promise.all(pages.map(async ({ name, page }) => ({ name, events: await page.received() })));
    return received.flatMap(({ name, events }) => events.map((event) => [name, event.name, event.payload.data]));
  };

  const { service, tenant } = vorkan;
  // The keeper's token is resolved to a person, who is skipped as the causer. Neighbour and
  // invited have the type on but lack the permission for dogs, so only friend remains.
  fedNotifier.sendToAll(
    { service, tenant, person: service.sessions.bearer(tenant.store, keeper.headers.Authorization!.slice("Bearer ".length))!.person },
    { pet: "dog" },
  );
  expect(await receivedEvents()).toEqual([["friend", type, { pet: "dog" }]]);
  // There is no causer, and cats need no permission. Unsubscribed drops out by setting and blocked
  // by status, while invited gets a row but has no page here.
  fedNotifier.send({ service, tenant }, { pet: "cat" }, [neighbour.id, unsubscribed.id, blocked.id, invited.id]);
  expect(await receivedEvents()).toEqual([["neighbour", type, { pet: "cat" }]]);
  expect(vorkan.store.find(notification, "true ORDER BY _row")).toMatchObject([
    { userId: friend.id, type, data: '{"pet":"dog"}', readAt: null },
    { userId: neighbour.id, type, data: '{"pet":"cat"}', readAt: null },
    { userId: invited.id, type, data: '{"pet":"cat"}', readAt: null },
  ]);
});

it("notifies thousands of people, also with individual data, except for those who turned the notification off", async () => {
  const { service, tenant, store } = vorkan;
  // The checks below read the whole table, so the rows of the first test have to go.
  store.run("DELETE FROM notification");
  const [unsubscribed, inactive] = [person(), person()];
  await switchType(unsubscribed, { type: vacancyPublished.type, state: false });
  store.run("UPDATE user SET status = 'inactive' WHERE id = ?", inactive.id);
  const { roleId } = store.get(user, unsubscribed.id)!;
  const many = store.transaction(() =>
    Array.from({ length: 5000 }, (_, index) =>
      store.insert(user, { firstName: "Iryna", lastName: `${index}`, email: `${index}@v.test`, roleId }),
    ),
  );
  // Numbers give each person different data: unsubscribed has "0", inactive "1", the first of the
  // many "2".
  const dataByUser = new Map([unsubscribed.id, inactive.id, ...many].map((id, index) => [id, { pet: `${index}` }]));
  // 5002 entries make 101 batches of at most 50. The first is handled within this call, the other
  // 100 become jobs.
  lostNotifier.sendEach({ service, tenant }, dataByUser);
  // Thousands of people are notified by jobs.
  await service.jobs.runDue();
  const stored = store.find(notification, "true");
  expect(stored).toHaveLength(many.length);
  // Detects data that reached the wrong person, which the count alone would not show.
  expect(stored.every(({ userId, data }) => data === JSON.stringify(dataByUser.get(userId)))).toBe(true);

  store.run("DELETE FROM notification");
  // Unlike `sendEach`, this adds one job at a time: each notifies the next 50 ids and adds a job
  // for the rest, so `runDue` must also run jobs added meanwhile.
  lostNotifier.sendToAll({ service, tenant }, { pet: "cat" });
  await service.jobs.runDue();
  // Includes active people of the first test, even its unsubscribed one, who turned off the other
  // type. Equal lists also show that nobody is skipped or notified twice between batches.
  const recipients = store.all<{ id: string }>("SELECT id FROM user WHERE status = 'active' AND id <> ? ORDER BY id", unsubscribed.id);
  expect(store.all("SELECT userId AS id FROM notification ORDER BY userId")).toEqual(recipients);
});

it("lets people turn their own notifications on and off, and those of others only with permission", async () => {
  const [own, head] = [person(), vorkan.person(["users.module.read", "users.module.write"])];
  const ownSettings = async () => {
    const { data, result } = (await own.get("/profile?relations=notifications_settings")).body;
    return data.profile[result].notificationsSettings.map((id: string) => data.notificationSetting[id]);
  };
  const ownSetting = async () => (await ownSettings()).find((setting: { type: string }) => setting.type === type);
  // This person has stored no setting yet, so the states are the defaults, in the order of the
  // declarations.
  expect((await ownSettings()).map(({ state }: { state: boolean }) => state)).toEqual(
    notificationDeclarations.map((declaration) => isEnabled(declaration)),
  );
  const { data, result } = (await switchType(own)).body;
  const { id, state } = data.notificationSetting[result];
  expect(await ownSetting()).toMatchObject({ id, state });
  expect((await switchType(own, { userId: head.id })).status).toBe(403);
  expect((await switchType(vorkan.person())).status).toBe(403);
  // The head lacks the permission that `person` adds, so the right to change this setting comes
  // from the users permissions.
  expect((await switchType(head, { userId: own.id, state: false })).status).toBe(200);
  expect(await ownSetting()).toMatchObject({ state: false });
  expect(errorsOf(await switchType(own, { type: "pets:item.notification.lost" })).fields).toEqual(["type"]);
});
