/*
 * Checks over HTTP how sessions are started, refreshed and ended, against one running service. The
 * tests share its store, its users and its clock. Nothing turns the clock back, so each test
 * starts sessions of its own instead of relying on those of an earlier test. Some sessions come
 * from the sign-in route, others straight from `service.sessions`, which needs no password.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { ownerKeys } from "#common/permissions/roles.ts";
import { user } from "#common/records/user.ts";
import { day, hour } from "../engine/clock.ts";
import { setPassword } from "../engine/passwords.ts";
import { Client, startTesting, type Testing } from "../testing.ts";

let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
  // Both accounts get the same password, so the 403 of the blocked one below comes from its status
  // alone.
  for (const [email, status] of [
    ["ada@vorkan.test", "active"],
    ["blocked@vorkan.test", "blocked"],
  ] as const)
    // Blanks around a password are ignored.
    await setPassword(vorkan.store, vorkan.person(ownerKeys, { email, status }).id, " correct horse ");
});
afterAll(() => vorkan.close());

/**
 * Signs in as the active owner and returns the data of the response without checking its status.
 * `more` is spread last, so it replaces the defaults, as `rememberMe: false` does below.
 */
const signIn = async (more = {}) =>
  (await vorkan.visitor.post("/auth", { email: "ada@vorkan.test", password: "correct horse", rememberMe: true, ...more })).body.data;

describe("signing in", () => {
  // The password is checked before the status: a blocked account answers 403 to the right
  // password, but 422 to a wrong one, just like an unknown address. `{ toString: 1 }` makes
  // `String()` throw, so a plain conversion of the input would fail here.
  it.each([
    ["with blanks and capitals in the email address", " Ada@Vorkan.test ", "correct horse", 200, undefined],
    ["with a wrong password", "ada@vorkan.test", "wrong", 422, "validation"],
    ["with an unknown email address", "nobody@vorkan.test", "correct horse", 422, "validation"],
    ["with a blocked account", "blocked@vorkan.test", "correct horse", 403, "error"],
    ["with a blocked account and a wrong password", "blocked@vorkan.test", "wrong", 422, "validation"],
    ["with values that are not text", { toString: 1 }, { toString: 1 }, 422, "validation"],
    ["without email address and password", undefined, undefined, 422, "validation"],
  ])("%s", async (_, email, password, status, name) => {
    const response = await vorkan.visitor.post("/auth", { email, password });
    expect([response.status, response.body.name]).toEqual([status, name]);
  });

  it("returns everything that the client saves of a session", async () => {
    // `toEqual` also fails on an additional property that has a value, so a property added to
    // `sessionInfo` has to be added here too.
    expect(await signIn()).toEqual({
      token: expect.stringMatching(/^[\w-]{43}$/),
      refresh: expect.stringMatching(/^[\w-]{43}$/),
      view: expect.stringMatching(/^[\w-]{43}$/),
      id: expect.any(String),
      permissions: ownerKeys,
      modules: expect.arrayContaining(["hr", "recruiting"]),
      host: expect.stringMatching(/^http:/),
      demoOnboardingCompleted: false,
      demoMode: false,
      demoLoading: false,
      tenantCreatedAt: expect.any(String),
    });
  });
});

describe("a session", () => {
  it("can be refreshed by several tabs, and older access tokens stay valid", async () => {
    const { token, refresh, view } = await signIn();
    // Three tabs send the same refresh token at once. The useless access token must not matter,
    // because the route is public.
    const renewed = await Promise.all(
      [1, 2, 3].map(() => vorkan.visitor.get(`/auth/refresh/${refresh}`, { Authorization: "Bearer expired" })),
    );
    for (const { status, body } of renewed) expect([status, body.data.refresh, body.data.view]).toEqual([200, refresh, view]);
    // The first access token and the three renewed ones must all work, because a refresh adds an
    // access token without ending the earlier ones.
    for (const accessToken of [token, ...renewed.map(({ body }) => body.data.token)])
      expect((await vorkan.visitor.get(`/auth/?view=${view}`, { Authorization: `Bearer ${accessToken}` })).body.data).toMatchObject({
        token: accessToken,
        view,
        permissions: ownerKeys,
      });
  });

  it("can be refreshed for a day, or for months if the user is remembered", async () => {
    const short = await signIn({ rememberMe: false });
    const long = await signIn();
    // After an hour the access token has expired, but the refresh token of the same session still
    // works.
    vorkan.moveClock(hour);
    expect((await vorkan.visitor.get("/positions", { Authorization: `Bearer ${short.token}` })).status).toBe(401);
    expect((await vorkan.visitor.get(`/auth/refresh/${short.refresh}`)).status).toBe(200);
    vorkan.moveClock(day);
    // Runs the cleaning of expired sessions if it is due. It must not remove the remembered
    // session, which is refreshed last.
    await vorkan.service.jobs.runDue();
    expect((await vorkan.visitor.get(`/auth/refresh/${short.refresh}`)).status).toBe(401);
    expect((await vorkan.visitor.get(`/auth/refresh/${long.refresh}`)).status).toBe(200);
  });

  it("that has ended returns the reason when it is refreshed", async () => {
    const { store, service, tenant } = vorkan;
    const person = vorkan.person([], { email: "leaver@vorkan.test" });
    const { refresh, view } = service.sessions.start(store, person.id, true);
    // Gives `false` unless the refresh is refused with 401, so a session that still works fails
    // the comparison with a text.
    const endMessage = async () => {
      const { status, body } = await vorkan.visitor.get(`/auth/refresh/${refresh}`);
      return status === 401 && body.message;
    };
    await person.patch("/profile", { password: "another" });
    expect(await endMessage()).toBe("Your password has been changed. Please sign in with the new one.");
    // The token for URLs of images has ended too.
    expect(service.sessions.viewer(store, view)).toBeUndefined();
    // The session already ended because of the password. Ending it again for the account must
    // replace that reason, otherwise the first message would return.
    store.update(user, person.id, { status: "blocked" });
    service.endSessions(tenant, person.id, "account");
    expect(await endMessage()).toBe("This account is not available. Please ask your administrator.");
    // The recorded reason is still the account, but the person can be found again, so the general
    // message is expected.
    store.update(user, person.id, { status: "active" });
    expect(await endMessage()).toBe("Your session has ended. Please sign in again.");
  });

  it("is valid only in the company that issued it", async () => {
    const other = vorkan.service.tenants.create("other");
    const { token, refresh } = await signIn();
    // The header selects the other company, while both tokens come from the first one.
    const headers = { "x-client": other.name, Authorization: `Bearer ${token}` };
    expect((await vorkan.visitor.get("/positions", headers)).status).toBe(401);
    expect((await vorkan.visitor.get(`/auth/refresh/${refresh}`, headers)).status).toBe(401);
  });

  it("applies a changed role at once", async () => {
    const person = vorkan.person(["positions.module.write"]);
    expect((await person.post("/positions", { name: "Cook" })).status).toBe(200);
    // Changes the role directly in the database after a successful request, so permissions
    // remembered from that request would make the next one succeed.
    vorkan.store.run("UPDATE role SET permissions = '[]' WHERE id = (SELECT roleId FROM user WHERE id = ?)", person.id);
    expect((await person.post("/positions", { name: "Cook" })).status).toBe(403);
  });

  it("ends the event streams of its pages when it expires", async () => {
    const { service, store } = vorkan;
    const { id } = vorkan.person();
    // Opens one page for each of two sessions of the same user. They differ in whether the user is
    // remembered.
    const [short, long] = await Promise.all(
      [false, true].map((remember) => {
        const Authorization = `Bearer ${service.sessions.start(store, id, remember).token}`;
        return new Client(vorkan.url, service, vorkan.tenant, { Authorization }).page(`${remember}`);
      }),
    );
    vorkan.moveClock(2 * day);
    // The ping has to come after the clock has moved, as the test relies on it to end the stream
    // of the expired session.
    service.events.ping();
    await short!.ended();
    // The filter matches the user of both sessions, so it cannot be what keeps the event from the
    // expired one.
    service.events.send(vorkan.tenant, "late", {}, (person) => person.id === id);
    expect(await long!.received()).toMatchObject([{ name: "late" }]);
  });

  it("ends with the account, and so do the event streams of its pages", async () => {
    const person = vorkan.person();
    const page = await person.page("a");
    vorkan.service.endSessions(vorkan.tenant, person.id, "account");
    // An event after the end of the stream must not fail.
    vorkan.service.events.send(vorkan.tenant, "late", {}, () => true);
    await page.ended();
    expect((await person.get("/positions")).status).toBe(401);
  });
});
