/*
 * Tests how an invitation becomes an account, by sending requests to a running test server as a
 * visitor without a session. `createInvitation` calls `invite` directly and cuts the token out of
 * the link, and the tests then read or redeem that token through the routes. The server, its store
 * and its clock are shared by the whole file, so the tests use different email addresses, and a
 * moved clock stays moved for those that follow.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { user } from "#common/records/user.ts";
import { day } from "../engine/clock.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import { invite, type Invitation } from "./users/invitations.ts";

let vorkan: Testing;
let inviter: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  inviter = vorkan.person(["users.module.read", "users.other.invite"]);
});
afterAll(() => vorkan.close());

/**
 * Returns just the token, the part of the link after "invite=". The invited person gets the role
 * of the inviter, which is why the first test expects the inviter's permissions after
 * registration.
 */
function createInvitation(more: Partial<Invitation> = {}): string {
  const roleId = vorkan.store.get(user, inviter.id)!.roleId;
  const link = invite(vorkan.service, vorkan.tenant, {
    email: "new@vorkan.test",
    roleId,
    hireDate: "2026-02-01",
    invitedBy: inviter.id,
    ...more,
  });
  return link.split("invite=")[1]!;
}
/**
 * The spaces are deliberate input: the tests expect "Nina" in the record and a sign-in with
 * "secret" to succeed, so both values must be trimmed.
 */
const form = { firstName: " Nina ", lastName: "Savchuk", password: " secret ", rememberMe: true };

it("creates the invited employee once and signs them in", async () => {
  const token = createInvitation();
  expect((await vorkan.visitor.get(`/auth/invite/${token}`)).body.data).toMatchObject({ token, payload: { email: "new@vorkan.test" } });
  // The page has to be open before the registration, or it would miss the event that is checked
  // below.
  const page = await inviter.page("a");

  // Sends two registrations with the same token at once. Either may win, so the statuses are
  // sorted before the comparison: one 200 and one 400.
  const responses = await Promise.all([1, 2].map(() => vorkan.visitor.post(`/auth/registration?invite=${token}`, form)));
  expect(responses.map(({ status }) => status).sort()).toEqual([200, 400]);
  const { id, permissions } = responses.find(({ status }) => status === 200)!.body.data;
  expect(permissions).toEqual(["users.module.read", "users.other.invite"]);
  expect(vorkan.store.get(user, id)).toMatchObject({
    firstName: "Nina",
    email: "new@vorkan.test",
    hireDate: "2026-02-01",
    status: "active",
  });
  // A single event shows that the refused request announced nothing.
  expect(await page.received()).toEqual([{ name: "users:common.update", payload: { data: { id } } }]);
  expect((await vorkan.visitor.post("/auth", { email: "new@vorkan.test", password: "secret" })).status).toBe(200);
});

it("activates an employee who had a record already", async () => {
  const email = "waiting@vorkan.test";
  // The phone number is not part of the form, so finding it afterwards proves that the record was
  // updated and not replaced.
  const waiting = vorkan.person([], { email, status: "invited", phone: "+380441234567", isTmpPassword: true });
  const { body } = await vorkan.visitor.post(`/auth/registration?invite=${createInvitation({ email, userId: waiting.id })}`, form);
  expect(body.data.id).toBe(waiting.id);
  expect(vorkan.store.get(user, waiting.id)).toMatchObject({
    status: "active",
    firstName: "Nina",
    phone: "+380441234567",
    isTmpPassword: false,
  });
});

it("rejects an invalid registration and keeps the invitation", async () => {
  // The same token serves all four attempts. The last one succeeds only if the three rejected ones
  // have not used it up.
  const token = createInvitation({ email: "third@vorkan.test" });
  const register = (more: object) => vorkan.visitor.post(`/auth/registration?invite=${token}`, { ...form, ...more });
  expect((await register({ lastName: " " })).body.fields).toEqual({ lastName: ["This field must not be empty"] });
  expect((await register({ password: " " })).body.fields).toEqual({ password: ["This field must not be empty"] });
  // With its spaces the password has four characters, but two remain after trimming, which is
  // below the minimum of three.
  expect((await register({ password: " ab " })).body.fields).toEqual({ password: ["At least 3 characters are needed"] });
  expect((await register({})).status).toBe(200);
});

it("rejects a registration if the email address has an account meanwhile", async () => {
  const token = createInvitation({ email: "twice@vorkan.test" });
  // The account appears after the invitation was created, so the conflict can be noticed only at
  // registration.
  vorkan.person([], { email: "twice@vorkan.test" });
  const { status, body } = await vorkan.visitor.post(`/auth/registration?invite=${token}`, form);
  expect([status, Object.keys(body.fields)]).toEqual([422, ["email"]]);
});

function createExpiredInvitation(): string {
  const token = createInvitation();
  vorkan.moveClock(8 * day);
  return token;
}

async function requestRestoreToken(): Promise<string> {
  const { email } = vorkan.store.get(user, vorkan.person().id)!;
  await vorkan.visitor.post("/auth/restore", { email });
  // Waits until the outbox holds exactly one message, so an earlier test in this file that sent
  // mail would break this one.
  await expect.poll(() => vorkan.service.outbox.sent).toHaveLength(1);
  return /restore=(\S+)/.exec(vorkan.service.outbox.sent.at(-1)!.text)![1]!;
}

it.each([
  ["an unknown token", () => "unknown"],
  ["an expired invitation", createExpiredInvitation],
  ["a token for restoring a password", requestRestoreToken],
])("refuses %s", async (_, createToken) => {
  const token = await createToken();
  const responses = [
    await vorkan.visitor.get(`/auth/invite/${token}`),
    await vorkan.visitor.post(`/auth/registration?invite=${token}`, form),
  ];
  expect(responses.map(({ status, body }) => [status, body.name])).toEqual([
    [400, "error"],
    [400, "error"],
  ]);
});
