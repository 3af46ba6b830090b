/*
 * Tests how a forgotten password is replaced: asking for a link by email, opening it and setting a
 * password with it, along with the expiry, the limits and the sessions that this ends. The tests
 * share one server, one clock and Ada's account, so a changed password or a moved clock carries
 * over into the tests that follow. `requestLink` goes the whole way through the outbox, while
 * tests that don't need the letter make their link with `createRestoreLink`.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { hour } from "../engine/clock.ts";
import { setPassword } from "../engine/passwords.ts";
import { RateLimiter } from "../engine/rateLimiter.ts";
import { startTesting, type Testing } from "../testing.ts";
import { createRestoreLink } from "./users/passwords.ts";

const email = "ada@vorkan.test";
let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting({ web: "https://{tenant}.vorkan.example" });
  await setPassword(vorkan.store, vorkan.person([], { email, isTmpPassword: true }).id, "old");
});
afterAll(() => vorkan.close());

async function requestLink(): Promise<string> {
  const { outbox } = vorkan.service;
  // Letters of earlier requests would otherwise count towards the single one that is awaited
  // below.
  outbox.sent.length = 0;
  // the link must not use the host that the request names
  await vorkan.visitor.post("/auth/restore", { email }, { "x-lang": "ua", "x-forwarded-host": "evil.example" });
  // Polls, because the response may arrive before the letter is sent.
  await expect.poll(() => outbox.sent).toHaveLength(1);
  const sent = outbox.sent[0]!;
  // The Ukrainian subject follows from the `x-lang` header of the request.
  expect(sent).toMatchObject({ kind: "letter", to: email, subject: "Ваш новий пароль", tenant: "vorkan" });
  // without the company's name for "{tenant}", because the rest of the host already starts with it
  return /https:\/\/vorkan\.example\/auth\/reset\?restore=([\w-]+)\n/.exec(sent.text)![1]!;
}
const signIn = async (password: string) => (await vorkan.visitor.post("/auth", { email, password })).status;

it("sets a new password by a link that works once", async () => {
  const link = `/auth/reset?restore=${await requestLink()}`;
  // Neither opening the link nor a refused empty password uses it up: the third request with the
  // same link still succeeds.
  expect((await vorkan.visitor.get(link)).status).toBe(200);
  expect((await vorkan.visitor.post(link, { password: "" })).status).toBe(422);
  expect((await vorkan.visitor.post(link, { password: " new " })).status).toBe(200);
  // The password was sent as " new " and works as "new", so the spaces around it don't count.
  expect([await signIn("old"), await signIn("new")]).toEqual([422, 200]);
  expect((await vorkan.visitor.post(link, { password: "again" })).status).toBe(400);
});

it("signs in at once with a new password, even after many wrong ones", async () => {
  const { rateLimiter } = vorkan.service;
  const waitForSlot = vi.spyOn(rateLimiter, "waitForSlot");
  // This wrong attempt goes through the spy just to learn which key the sign-in route passes to
  // the limiter.
  await signIn("forgotten");
  const [attemptKey] = waitForSlot.mock.lastCall!;
  waitForSlot.mockRestore();
  // Not awaited, since calls over the limit may have to wait for their turn. They only fill up the
  // key, so that the sign-in below would be held up if the new password didn't clear it.
  for (let count = 0; count < 20; count++) void rateLimiter.waitForSlot(attemptKey);
  const { id } = vorkan.store.find(user, "email = ?", email)[0]!;
  // The link is a full URL, but the test client takes a path, so the host is cut off.
  const { pathname, search } = new URL(createRestoreLink(vorkan, id));
  await vorkan.visitor.post(pathname + search, { password: "remembered" });
  expect(await signIn("remembered")).toBe(200);
});

it("ends all other sessions and links with a new password", async () => {
  const { id } = vorkan.store.find(user, "email = ?", email)[0]!;
  const [current, other] = [0, 1].map(() => `Bearer ${vorkan.service.sessions.start(vorkan.store, id).token}`);
  const status = async (Authorization?: string) => (await vorkan.visitor.get("/profile", { Authorization: Authorization! })).status;
  // Requested before the password changes, so that the test can see this link become invalid.
  const link = `/auth/reset?restore=${await requestLink()}`;
  expect((await vorkan.visitor.patch("/profile", { password: "newer" }, { Authorization: current! })).status).toBe(200);
  expect([await status(current), await status(other), (await vorkan.visitor.get(link)).status]).toEqual([200, 401, 400]);

  // A change in the profile keeps the session that made it. A reset by link has no such session,
  // so the current one ends as well.
  await vorkan.visitor.post(`/auth/reset?restore=${await requestLink()}`, { password: "newest" });
  expect(await status(current)).toBe(401);
});

it("rejects an expired link", async () => {
  const link = `/auth/reset?restore=${await requestLink()}`;
  // Takes the clock past the lifetime of the link. It is not moved back afterwards.
  vorkan.moveClock(2 * hour);
  expect((await vorkan.visitor.get(link)).body).toMatchObject({ name: "error" });
  expect((await vorkan.visitor.post(link, { password: "late" })).status).toBe(400);
});

it.each<[string, (id: string) => void]>([
  ["deleted", (id) => vorkan.store.remove(user, id)],
  ["blocked", (id) => vorkan.store.update(user, id, { status: "blocked" })],
])("rejects the link of a user who was %s", async (state, change) => {
  const { id } = vorkan.person([], { email: `${state}@vorkan.test` });
  // Made while the user is still active, so the 400s below can only come from the change that
  // follows.
  const link = new URL(createRestoreLink(vorkan, id));
  change(id);
  const path = link.pathname + link.search;
  const responses = [await vorkan.visitor.get(path), await vorkan.visitor.post(path, { password: "new" })];
  expect(responses.map(({ status }) => status)).toEqual([400, 400]);
});

it("limits the number of valid links per person", async () => {
  const person = vorkan.person([], { email: "asked@vorkan.test" });
  // Patched on the prototype, so it also covers the limiter that the server has already created.
  // With each request let through, the test reaches the limit on stored links and not the one on
  // requests.
  const waitForSlot = vi.spyOn(RateLimiter.prototype, "waitForSlot").mockResolvedValue(true);
  /** Requests more links than allowed. Returns the number of stored ones. */
  async function requestManyLinks() {
    for (let count = 0; count < 8; count++) await vorkan.visitor.post("/auth/restore", { email: "asked@vorkan.test" });
    // emails are sent one by one, so all earlier ones have been sent by now
    await requestLink();
    return vorkan.store.find(token, "type = 'restore' AND payload ->> 'userId' = ?", person.id).length;
  }
  expect(await requestManyLinks()).toBe(5);
  // new links replace the expired ones
  vorkan.moveClock(2 * hour);
  // Five again and not ten, so the expired links are gone and no longer count towards the limit.
  expect(await requestManyLinks()).toBe(5);
  waitForSlot.mockRestore();
});

it("does not reveal who works here", async () => {
  const { outbox } = vorkan.service;
  // Even a failure to send must not change the response, as that would tell existing addresses
  // from unknown ones.
  const send = vi.spyOn(outbox, "send").mockImplementation(() => {
    throw new Error("No email can be sent");
  });
  const logError = vi.spyOn(vorkan.service, "report").mockReturnValue();
  // Besides an existing and an unknown address, this tries a very long one and an object whose
  // `toString` is not a function, so turning it into a string would throw.
  for (const value of [email, "nobody@vorkan.test", `${"x".repeat(50_000)}@vorkan.test`, { toString: 1 }]) {
    const { status, body } = await vorkan.visitor.post("/auth/restore", { email: value });
    expect([status, body]).toEqual([200, { success: true }]);
  }
  // only the email to the existing address has failed, after the response
  await expect.poll(() => logError.mock.calls).toHaveLength(1);
  expect(send).toHaveBeenCalledOnce();
});
