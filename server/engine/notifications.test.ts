import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { declareNotification } from "#common/notification.ts";
import { careerPageChanged, vacancyPublished } from "#common/notifications/vacancies.ts";
import { notification } from "#common/records/notification.ts";
import { user } from "#common/records/user.ts";
import { faultsOf, key, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { createNotifier } from "./notifications.ts";

const { type } = careerPageChanged;
const declared = declareNotification<{ pet: string }>(type, { words: "", isOff: true });
const fed = createNotifier(declared, ({ pet }, { person }) => pet === "cat" || person.can(key("pets.dogs.read")));
const lost = createNotifier(declareNotification<{ pet: string }>(vacancyPublished.type, { words: "" }));

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(async () => {
  await vorkan.close();
  // Other tests need the notifications with their own rules.
  vi.resetModules();
});

const choose = (by: SignedIn, more = {}) => by.patch("/notifications/settings", { type, state: true, ...more });
const person = (...permissions: string[]) => vorkan.person(["profile.settings.notifications.write", ...permissions]);

it("tells those who want to know and may, but not whoever caused it", async () => {
  const [keeper, friend, other, silent, gone, newcomer] = [
    person("pets.dogs.read"),
    person("pets.dogs.read"),
    person(),
    person("pets.dogs.read"),
    person(),
    person(),
  ];
  for (const wanting of [keeper, friend, other, silent, gone, newcomer]) expect((await choose(wanting)).status).toBe(200);
  await choose(silent, { state: false });
  vorkan.store.run("UPDATE user SET status = 'blocked' WHERE id = ?", gone.id);
  // People who have not signed in yet see it later.
  vorkan.store.run("UPDATE user SET status = 'invited' WHERE id = ?", newcomer.id);
  const people = { keeper, friend, other, silent, quiet: person("pets.dogs.read") };
  const pages = await Promise.all(Object.entries(people).map(async ([name, who]) => ({ name, page: await who.page(name) })));
  const told = async () => {
    const received = await Promise.all(pages.map(async ({ name, page }) => ({ name, events: await page.received() })));
    return received.flatMap(({ name, events }) => events.map((event) => [name, event.name, event.payload.data]));
  };

  const { service, tenant } = vorkan;
  fed.sendToAll(
    { service, tenant, person: service.sessions.bearer(tenant.store, keeper.headers.Authorization!.slice(7))!.person },
    { pet: "dog" },
  );
  expect(await told()).toEqual([["friend", type, { pet: "dog" }]]);
  fed.send({ service, tenant }, { pet: "cat" }, [other.id, silent.id, gone.id, newcomer.id]);
  expect(await told()).toEqual([["other", type, { pet: "cat" }]]);
  expect(vorkan.store.find(notification, "true ORDER BY _row")).toMatchObject([
    { userId: friend.id, type, data: '{"pet":"dog"}', readAt: null },
    { userId: other.id, type, data: '{"pet":"cat"}', readAt: null },
    { userId: newcomer.id, type, data: '{"pet":"cat"}', readAt: null },
  ]);
});

it("tells each of many people something of their own, until they switch it off", async () => {
  const { service, tenant, store } = vorkan;
  store.run("DELETE FROM notification");
  const [silent, gone] = [person(), person()];
  await choose(silent, { type: vacancyPublished.type, state: false });
  store.run("UPDATE user SET status = 'inactive' WHERE id = ?", gone.id);
  const { roleId } = store.get(user, silent.id)!;
  const many = store.transaction(() =>
    Array.from({ length: 5000 }, (_, place) =>
      store.insert(user, { firstName: "Iryna", lastName: `${place}`, email: `${place}@v.test`, roleId }),
    ),
  );
  const told = new Map([silent.id, gone.id, ...many].map((id, place) => [id, { pet: `${place}` }]));
  lost.sendEach({ service, tenant }, told);
  // Thousands of people are notified by jobs.
  await service.jobs.runDue();
  const stored = store.find(notification, "true");
  expect(stored).toHaveLength(many.length);
  expect(stored.every(({ userId, data }) => data === JSON.stringify(told.get(userId)))).toBe(true);

  store.run("DELETE FROM notification");
  lost.sendToAll({ service, tenant }, { pet: "cat" });
  await service.jobs.runDue();
  const wanting = store.all<{ id: string }>("SELECT id FROM user WHERE status = 'active' AND id <> ? ORDER BY id", silent.id);
  expect(store.all("SELECT userId AS id FROM notification ORDER BY userId")).toEqual(wanting);
});

it("lets people choose for themselves, and others only with the right", async () => {
  const [own, head] = [person(), vorkan.person(["users.module.read", "users.module.write"])];
  const shown = async () => {
    const { data, result } = (await own.get("/profile?relations=notifications_settings")).body;
    return data.profile[result].notificationsSettings.map((id: string) => data.notificationSetting[id]);
  };
  expect((await choose(own)).body.data.notificationSetting).toEqual({ [(await shown())[0].id]: (await shown())[0] });
  expect((await choose(own, { userId: head.id })).status).toBe(403);
  expect((await choose(vorkan.person())).status).toBe(403);
  expect((await choose(head, { userId: own.id, state: false })).status).toBe(200);
  expect(await shown()).toMatchObject([{ type, state: false }]);
  expect(faultsOf(await choose(own, { type: "pets:item.notification.lost" })).fields).toEqual(["type"]);
});
