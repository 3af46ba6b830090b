/*
 * Tests invitations of newcomers from sending to registration, including expiry, withdrawal and
 * senders who lose their rights. Requests go through the invitation routes, and `register` opens a
 * link as a visitor, so its status shows whether the link still works. All tests share one server
 * and its stored invitations. Some expect an empty list or take the first entry, so a new test
 * should not leave behind invitations that the manager can see.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { role } from "#common/records/role.ts";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { setSetting } from "../../engine/settings.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../../testing.ts";

let vorkan: Testing;
let manager: SignedIn;
let admin: SignedIn;
let clerkRole: string;
beforeAll(async () => {
  vorkan = await startTesting();
  // The manager can invite people but is no administrator, which the tests of roles above one's
  // own depend on.
  manager = vorkan.person(["users.other.invite"]);
  admin = vorkan.person(["all"]);
  clerkRole = vorkan.store.insert(role, { name: "Clerk", permissions: ["users.module.read"] });
});
afterAll(() => vorkan.close());

const path = "/users/common/invite";
/**
 * Fields in `more` replace the defaults, so a case names only what it changes.
 */
const newcomer = (email: string, more: object = {}) => ({ email, role_id: clerkRole, hireDate: "2026-02-01", sendToEmail: true, ...more });
const emailsTo = (email: string) => vorkan.service.outbox.sent.filter((sent) => sent.to === email).map((sent) => sent.text);
const listInvitations = async (reader: SignedIn) =>
  Object.values((await reader.get(path)).body.data.token as Record<string, { id: string; token: string; payload: { email: string } }>);
/**
 * Sends no email address, role or hire date: the created record has to get its role and date from
 * the invitation.
 */
const register = (link: string) =>
  vorkan.visitor.post(`/auth/registration?invite=${link.split("invite=")[1]}`, {
    firstName: "Nina",
    lastName: "Savchuk",
    password: "secret",
  });

it("invites a newcomer, who can be invited again with another role until they register", async () => {
  const email = "nina@vorkan.test";
  setSetting(vorkan.store, "main.name", "Nova & Sons");
  // The fixed key makes the second call a repetition of the first, which returns the same link
  // instead of reporting the address as taken.
  const send = () => manager.post(path, newcomer(email), { "idempotency-key": "nina" });
  const { link } = (await send()).body.data;
  // the client repeats the request if it received no response
  expect((await send()).body.data).toEqual({ link });
  expect(emailsTo(email)[0]).toContain(`to join the team of Nova & Sons. Open this link to sign up:\n${link}\n`);
  // Without the key this is a new request. The open invitation blocks it although the address is
  // written in other case.
  expect(errorsOf(await manager.post(path, newcomer("NINA@vorkan.test")))).toMatchObject({ status: 422, fields: ["email"] });
  const [invitation] = await listInvitations(manager);
  // The token still exists but is out of date, so the link must fail until the invitation is sent
  // again.
  vorkan.store.update(token, invitation!.id, { expiry: "2020-01-01T00:00:00.000Z" });
  expect((await register(link)).status).toBe(400);
  expect(link).toContain(`?invite=${invitation!.token}`);
  expect(invitation).toMatchObject({ payload: { email, roleId: clerkRole, hireDate: "2026-02-01", invitedBy: manager.id } });
  const other = vorkan.store.insert(role, { name: "Seller", permissions: ["users.module.read"] });
  expect((await manager.patch(`${path}/${invitation!.id}`, { role: other })).status).toBe(200);
  // An empty request keeps the role chosen just before and only sends the email again.
  expect((await manager.patch(`${path}/${invitation!.id}`)).status).toBe(200);
  // One email from the first request and one from each of the two renewals. Neither the repeated
  // request nor the rejected one adds any.
  expect(emailsTo(email)).toHaveLength(3);
  // The first link works again, because renewing an invitation keeps its token.
  const { id } = (await register(link)).body.data;
  expect(vorkan.store.get(user, id)).toMatchObject({ roleId: other, hireDate: "2026-02-01" });
  expect(await listInvitations(manager)).toEqual([]);
});

it("withdraws an invitation", async () => {
  const { link } = (await manager.post(path, newcomer("late@vorkan.test"))).body.data;
  const [invitation] = await listInvitations(manager);
  expect((await manager.delete(`${path}/${invitation!.id}`)).body.result).toBe(invitation!.id);
  expect((await register(link)).status).toBe(400);
});

/**
 * A function, because the tables of `it.each` are built before `beforeAll` has set `admin` and
 * `clerkRole`.
 */
const administratorRole = () => vorkan.store.get(user, admin.id)!.roleId!;
/**
 * Empties the role itself, so it affects everybody who has it.
 */
const removePermissions = (id: string) => vorkan.store.update(role, vorkan.store.get(user, id)!.roleId!, { permissions: [] });

it.each([
  ["is dismissed", (id: string) => vorkan.store.update(user, id, { status: "archived" }), administratorRole],
  ["is blocked", (id: string) => vorkan.store.update(user, id, { status: "blocked" }), administratorRole],
  ["may no longer assign its role", removePermissions, administratorRole],
  ["may no longer invite anybody", removePermissions, () => clerkRole],
])("invalidates an invitation when its sender %s, until another user sends it again", async (_, changeSender, invitedRole) => {
  const sender = vorkan.person(["all"]);
  // Each case ends with a registration, after which the address belongs to an employee and cannot
  // be invited again.
  const email = `private${Math.random()}@mail.test`;
  const { link } = (await sender.post(path, newcomer(email, { role_id: invitedRole() }))).body.data;
  changeSender(sender.id);
  expect((await register(link)).status).toBe(400);
  const invitation = (await listInvitations(admin)).find(({ payload }) => payload.email === email)!;
  // The administrator becomes the sender, which makes the same link valid without a new token.
  expect((await admin.patch(`${path}/${invitation.id}`)).status).toBe(200);
  expect((await register(link)).status).toBe(200);
});

it("invalidates an invitation when an employee gets its email address", async () => {
  // An address can reach a record by creating an employee or by editing one, and both must remove
  // the invitation.
  for (const assignEmail of [
    (email: string) => admin.post("/users/common", { firstName: "Nina", lastName: "Savchuk", email, roleId: clerkRole }),
    (email: string) => admin.patch(`/users/common/${vorkan.person().id}`, { email }),
  ]) {
    const email = `soon${Math.random()}@vorkan.test`;
    const { link } = (await manager.post(path, newcomer(email))).body.data;
    // Upper case shows that the invitation is found regardless of case.
    expect((await assignEmail(email.toUpperCase())).status).toBe(200);
    expect([await listInvitations(manager), (await register(link)).status]).toEqual([[], 400]);
  }
});

it("lets only administrators see, send and withdraw invitations with the administrator role", async () => {
  const adminInvitation = newcomer("chief@vorkan.test", { role_id: administratorRole() });
  expect(errorsOf(await manager.post(path, adminInvitation)).fields).toEqual(["role_id"]);
  expect((await admin.post(path, adminInvitation)).status).toBe(200);
  const [invitation] = await listInvitations(admin);
  // The manager may use the route in general, so an invitation to a higher role looks as if it did
  // not exist: 404 rather than 403.
  expect([await listInvitations(manager), (await manager.patch(`${path}/${invitation!.id}`)).status]).toEqual([[], 404]);
  // This employee can edit people but not invite them, so the list is empty and withdrawing is
  // forbidden.
  const employee = vorkan.person(["users.module.read", "users.module.write"]);
  expect([await listInvitations(employee), (await employee.delete(`${path}/${invitation!.id}`)).status]).toEqual([[], 403]);
});

// An empty role falls back to the default role from the settings, which is not set here. The last
// case uses a day that the calendar does not have.
it.each([
  ["to the email address of an employee", () => ({ email: vorkan.store.get(user, admin.id)!.email }), "email"],
  ["without a role if there is no default one", () => ({ role_id: "" }), "role_id"],
  ["with an invalid hire date", () => ({ hireDate: "2026-02-30" }), "hireDate"],
])("rejects an invitation %s", async (_, more, field) => {
  expect(errorsOf(await manager.post(path, newcomer("free@vorkan.test", more())))).toMatchObject({ status: 422, fields: [field] });
});
