/*
 * Tests who is told of a notice, and who may choose that for whom. Choices are made by requests,
 * whereas the notice is sent directly, with pages opened before to receive its events. The notice
 * is open to everyone for a cat, but needs a permission for another pet.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { notification } from "#common/records/notification.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { declareNotice } from "./notices.ts";

const fed = declareNotice<{ pet: string }>(
  "pets:item.notification.fed",
  ({ pet }, { person }) => pet === "cat" || person.may("pets.dogs.read"),
);

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting({}, [{ notices: [fed] }])));
afterAll(() => vorkan.close());

const choose = (by: SignedIn, more = {}) => by.patch("/notifications/settings", { type: fed.type, state: true, ...more });
/**
 * The added permission lets people change their own choice, which is refused with 403 otherwise.
 */
const person = (...permissions: string[]) => vorkan.person(["profile.settings.notifications.write", ...permissions]);

it("tells those who want to know and may, but not whoever caused it", async () => {
  const [keeper, friend, other, silent, gone] = [
    person("pets.dogs.read"),
    person("pets.dogs.read"),
    person(),
    person("pets.dogs.read"),
    person(),
  ];
  for (const wanting of [keeper, friend, other, silent, gone]) expect((await choose(wanting)).status).toBe(200);
  await choose(silent, { state: false });
  // Blocked only after choosing, so that the wish is stored and the status alone has to keep the
  // cat's notice away.
  vorkan.store.run("UPDATE user SET status = 'blocked' WHERE id = ?", gone.id);
  const people = { keeper, friend, other, silent, quiet: person("pets.dogs.read") };
  const pages = await Promise.all(Object.entries(people).map(async ([name, who]) => ({ name, page: await who.page(name) })));
  const told = async () => {
    const received = await Promise.all(pages.map(async ({ name, page }) => ({ name, events: await page.received() })));
    return received.flatMap(({ name, events }) => events.map((event) => [name, event.name, event.payload.data]));
  };

  const { service, tenant } = vorkan;
  // `keeper` causes the notice, `other` lacks the permission for dogs, `silent` declined and
  // `quiet` chose nothing, so only `friend` is left. The slice removes "Bearer ".
  fed.send(
    { service, tenant, person: service.sessions.bearer(tenant.store, keeper.headers.Authorization!.slice(7))!.person },
    { pet: "dog" },
  );
  expect(await told()).toEqual([["friend", fed.type, { pet: "dog" }]]);
  // Without a person, nobody counts as the cause. `keeper` and `friend` could get this one too,
  // but are not named.
  fed.send({ service, tenant }, { pet: "cat" }, [other.id, silent.id, gone.id]);
  expect(await told()).toEqual([["other", fed.type, { pet: "cat" }]]);
  expect(vorkan.store.find(notification, "true ORDER BY _row")).toMatchObject([
    { userId: friend.id, type: fed.type, data: '{"pet":"dog"}', readAt: null },
    { userId: other.id, type: fed.type, data: '{"pet":"cat"}', readAt: null },
  ]);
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
  // The right over users suffices for another's choice, although `head` lacks the one for their
  // own.
  expect((await choose(head, { userId: own.id, state: false })).status).toBe(200);
  // A single entry, since the second choice replaces the first instead of adding a row.
  expect(await shown()).toMatchObject([{ type: fed.type, state: false }]);
  expect(faultsOf(await choose(own, { type: "pets:item.notification.lost" })).fields).toEqual(["type"]);
});
