import { afterAll, beforeAll, expect, it } from "vitest";
import { role } from "#common/records/role.ts";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { setSetting } from "../../engine/settings.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../../testing.ts";

let vorkan: Testing;
let manager: SignedIn;
let admin: SignedIn;
let clerk: string;
beforeAll(async () => {
  vorkan = await startTesting();
  manager = vorkan.person(["users.other.invite"]);
  admin = vorkan.person(["all"]);
  clerk = vorkan.store.insert(role, { name: "Clerk", permissions: ["users.module.read"] });
});
afterAll(() => vorkan.close());

const path = "/users/common/invite";
const newcomer = (email: string, more: object = {}) => ({ email, role_id: clerk, hireDate: "2026-02-01", sendToEmail: true, ...more });
const letterTo = (email: string) => vorkan.service.outbox.sent.filter((sent) => sent.to === email).map((sent) => sent.text);
const listed = async (reader: SignedIn) =>
  Object.values((await reader.get(path)).body.data.token as Record<string, { id: string; link: string; payload: { email: string } }>);
const register = (link: string) =>
  vorkan.visitor.post(`/auth/registration?invite=${link.split("invite=")[1]}`, {
    firstName: "Nina",
    lastName: "Savchuk",
    password: "secret",
  });

it("invites newcomers, again with another role, until they have come", async () => {
  const email = "nina@vorkan.test";
  setSetting(vorkan.store, "main.name", "Nova & Sons");
  const send = () => manager.post(path, newcomer(email), { "idempotency-key": "nina" });
  const { link } = (await send()).body.data;
  // repeats the request after a lost response
  expect((await send()).body.data).toEqual({ link });
  expect(letterTo(email)[0]).toContain(`to join the team of Nova & Sons. Open this link to sign up:\n${link}\n`);
  expect(faultsOf(await manager.post(path, newcomer("NINA@vorkan.test")))).toMatchObject({ status: 422, fields: ["email"] });
  const [open] = await listed(manager);
  vorkan.store.update(token, open!.id, { expiry: "2020-01-01T00:00:00.000Z" });
  expect((await register(link)).status).toBe(400);
  expect(open).toMatchObject({ link, payload: { email, roleId: clerk, hireDate: "2026-02-01", invitedBy: manager.id } });
  const other = vorkan.store.insert(role, { name: "Seller", permissions: ["users.module.read"] });
  expect((await manager.patch(`${path}/${open!.id}`, { role: other })).status).toBe(200);
  expect((await manager.patch(`${path}/${open!.id}`)).status).toBe(200);
  expect(letterTo(email)).toHaveLength(3);
  const { id } = (await register(link)).body.data;
  expect(vorkan.store.get(user, id)).toMatchObject({ roleId: other, hireDate: "2026-02-01" });
  expect(await listed(manager)).toEqual([]);
});

it("takes an invitation back", async () => {
  const { link } = (await manager.post(path, newcomer("late@vorkan.test"))).body.data;
  const [open] = await listed(manager);
  expect((await manager.delete(`${path}/${open!.id}`)).body.result).toBe(open!.id);
  expect((await register(link)).status).toBe(400);
});

const loseKeys = (id: string) => vorkan.store.update(role, vorkan.store.get(user, id)!.roleId!, { permissions: [] });

it.each([
  ["is dismissed", (id: string) => vorkan.store.update(user, id, { status: "archived" })],
  ["is blocked", (id: string) => vorkan.store.update(user, id, { status: "blocked" })],
  ["may no longer give its role", loseKeys],
  ["may no longer invite anybody", loseKeys, () => clerk],
])("ends an invitation when whoever sent it %s, until somebody else sends it again", async (_, happen, roleId?) => {
  const sender = vorkan.person(["all"]);
  const email = `private${Math.random()}@mail.test`;
  const { link } = (await sender.post(path, newcomer(email, { role_id: roleId?.() ?? vorkan.store.get(user, admin.id)!.roleId }))).body
    .data;
  happen(sender.id);
  expect((await register(link)).status).toBe(400);
  const open = (await listed(admin)).find(({ payload }) => payload.email === email)!;
  expect((await admin.patch(`${path}/${open.id}`)).status).toBe(200);
  expect((await register(link)).status).toBe(200);
});

it("invites nobody any more by an address that an employee has got", async () => {
  for (const become of [
    (email: string) => admin.post("/users/common", { firstName: "Nina", lastName: "Savchuk", email, roleId: clerk }),
    (email: string) => admin.patch(`/users/common/${vorkan.person().id}`, { email }),
  ]) {
    const email = `soon${Math.random()}@vorkan.test`;
    const { link } = (await manager.post(path, newcomer(email))).body.data;
    expect((await become(email.toUpperCase())).status).toBe(200);
    expect([await listed(manager), (await register(link)).status]).toEqual([[], 400]);
  }
});

it("shows and gives the role of administrators only to those who are", async () => {
  const { roleId } = vorkan.store.get(user, admin.id)!;
  const mighty = newcomer("chief@vorkan.test", { role_id: roleId });
  expect(faultsOf(await manager.post(path, mighty)).fields).toEqual(["role_id"]);
  expect((await admin.post(path, mighty)).status).toBe(200);
  const [open] = await listed(admin);
  expect([await listed(manager), (await manager.patch(`${path}/${open!.id}`)).status]).toEqual([[], 404]);
  const clerkAlone = vorkan.person(["users.module.read", "users.module.write"]);
  expect([await listed(clerkAlone), (await clerkAlone.delete(`${path}/${open!.id}`)).status]).toEqual([[], 403]);
});

it.each([
  ["an address that an employee has", () => ({ email: vorkan.store.get(user, admin.id)!.email }), "email"],
  ["no role while there is no usual one", () => ({ role_id: "" }), "role_id"],
  ["a day that is none", () => ({ hireDate: "2026-02-30" }), "hireDate"],
])("refuses %s", async (_, more, field) => {
  expect(faultsOf(await manager.post(path, newcomer("free@vorkan.test", more())))).toMatchObject({ status: 422, fields: [field] });
});
