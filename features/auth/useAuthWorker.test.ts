/*
 * Runs the auth hooks in the app's HTTP client against a local server, to check when a session is
 * renewed, kept or ended. A request goes from the client through the hooks to the server, which
 * answers 401 to an outdated bearer token; the hooks then refresh, repeat the request or schedule
 * a sign-out, and the tests read the outcome from the store. Tests steer the server by replacing
 * its callbacks, and play the part of another tab by writing to localStorage or holding the
 * refresh lock. A sign-out runs on a fake timer, so it happens only when a test advances the time.
 */
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { addHttpInterceptors, httpClient, removeHttpInterceptors } from "#core/requests/http.ts";
import type { HttpHooks } from "#core/requests/HttpClient.ts";
import { authActions, authSlice, checkSession } from "#core/session/authSlice.ts";
import { registerDraftSaver } from "#core/session/draftSavers.ts";
import { restoreUnsent } from "#core/state/unsent.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { clear } from "#core/state/coreSlice.ts";
import type { RootState } from "#core/state/hooks.ts";
import { stubBrowser } from "#core/testing/page.ts";
import { draftsActions, type Draft } from "#kit/drafts/draftsStore.ts";
import { createAuthHooks, syncSessionAcrossTabs } from "./useAuthWorker.ts";

/** The only access token that the test service accepts. Each refresh replaces it. */
let validToken: string;
/**
 * The refreshes received in the current test. Their count also numbers the next token, so it has
 * to be emptied before each test.
 */
let refreshRequests: IncomingMessage[];
/** Triggers the timeout of a refresh. */
let refreshTimeout: AbortController;
let respondToRefresh: (response: ServerResponse) => void;
/**
 * Has no default, so a test that checks the session assigns it first.
 */
let respondToCheck: (response: ServerResponse) => void;
/**
 * Runs in the server just before it sends a 401, so a test can change the session while the
 * rejected request is still under way.
 */
let beforeRejection: () => void;

const send = (response: ServerResponse, status: number, body: unknown) => {
  response.writeHead(status, { "content-type": "application/json" });
  response.end(JSON.stringify(body));
};
const server = createServer((request, response) => {
  // Comes before the token check, because a refresh is sent with the headers of the rejected
  // request and would get a 401 for its expired token.
  if (request.url!.startsWith("/api/auth/refresh/")) {
    refreshRequests.push(request);
    return respondToRefresh(response);
  }
  const bearer = request.headers.authorization;
  // A request without a bearer token passes. Only an outdated token is rejected.
  if (bearer && bearer !== `Bearer ${validToken}`) {
    beforeRejection();
    return send(response, 401, { name: "error", message: "expired" });
  }
  if (request.url!.startsWith("/api/auth/?view")) return respondToCheck(response);
  send(response, 200, { url: request.url, bearer });
});
/**
 * Makes the previous token invalid before the response leaves. The first refresh of a test yields
 * "access-1", the second "access-2". Fields in `more` override the defaults.
 */
const sendNewToken = (response: ServerResponse, more: object = {}) => {
  validToken = `access-${refreshRequests.length}`;
  send(response, 200, { data: { token: validToken, refresh: "r", view: "v", id: "u", permissions: ["all"], modules: ["hr"], ...more } });
};

let store: ReturnType<typeof createAppStore>;
let handles: HttpHooks;
let stop: () => void;
const auth = () => (store.getState() as RootState).auth;
const setToken = (token: string, refresh: string | undefined = "r") =>
  store.dispatch(authSlice.actions.touchToken({ token, refresh, view: "v" }));

beforeEach(async () => {
  // Port 0 lets the system choose a free port. It is known only once the server listens, so the
  // browser stub has to come after this.
  await new Promise<void>((done) => server.listen(0, "127.0.0.1", done));
  stubBrowser(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
  validToken = "access";
  refreshRequests = [];
  respondToRefresh = sendNewToken;
  beforeRejection = () => {};
  refreshTimeout = new AbortController();
  // The lock request and the refresh request both call AbortSignal.timeout, so they share this
  // signal, and no test waits for the actual 30 seconds.
  vi.spyOn(AbortSignal, "timeout").mockReturnValue(refreshTimeout.signal);
  store = createAppStore([]);
  const hooks = createAuthHooks(store);
  stop = hooks.stop;
  handles = addHttpInterceptors(hooks);
  // Only these two functions are faked. The network and setImmediate keep running, while the
  // sign-out delay stands still until a test advances it.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
});
afterEach(async () => {
  vi.useRealTimers();
  stop();
  removeHttpInterceptors(handles);
  // Closing the server waits for open connections, and one test leaves a refresh unanswered, so
  // the connections are cut first.
  server.closeAllConnections();
  await new Promise((done) => server.close(done));
});

test("the session continues if another tab has used the refresh token already", async () => {
  setToken("expired");
  // The view has changed to "v2", but `session` still has the "v" from setToken. Saved tokens are
  // ignored if their session key differs from that of the store.
  const renewed = { token: validToken, refresh: "r2", view: "v2", session: "v" };
  respondToRefresh = (response) => {
    localStorage.setItem("state", JSON.stringify({ auth: renewed }));
    send(response, 401, { name: "error", message: "used" });
  };
  expect(await httpClient.get("/a")).toMatchObject({ status: 200 });
  // Lets the sign-out delay pass, to show that the refused refresh has not scheduled an end of the
  // session.
  await waitForSignOut();
  expect(auth()).toMatchObject({ ...renewed, farewell: null });
});

test("while another tab refreshes the session, this one waits, and then uses the new tokens", async () => {
  setToken("expired");
  const refreshInOtherTab = Promise.withResolvers<void>();
  // Requested before the client's own lock, so it is granted first. It is not awaited, because it
  // settles only when the test resolves the promise.
  void navigator.locks.request("session.refresh", () => refreshInOtherTab.promise);
  beforeRejection = () =>
    void setImmediate(() => {
      // The tokens must be saved before the lock is released, because the waiting tab reads the
      // storage as soon as it gets the lock. It finds "r2" instead of "r" and sends no refresh.
      localStorage.setItem("state", JSON.stringify({ auth: { token: validToken, refresh: "r2", view: "v2", session: "v" } }));
      refreshInOtherTab.resolve();
    });
  expect(await httpClient.get("/a")).toMatchObject({ status: 200 });
  expect(refreshRequests).toEqual([]);
});

test("a tab that does not finish its refresh does not block the others for longer than the timeout", async () => {
  setToken("expired");
  const { promise, resolve: release } = Promise.withResolvers<void>();
  void navigator.locks.request("session.refresh", () => promise);
  // Applies to the first call only, which is the one for the lock. The lock request fails at once
  // and the refresh runs without it, with the usual signal from beforeEach.
  vi.mocked(AbortSignal.timeout).mockReturnValueOnce(AbortSignal.abort());
  expect(await httpClient.get("/a")).toMatchObject({ status: 200 });
  release();
});

test("requests continue when the refreshed session has another token for images", async () => {
  setToken("expired");
  respondToRefresh = (response) => {
    sendNewToken(response, { view: `v${refreshRequests.length}` });
  };
  // Both requests are sent with view "v", and the first refresh stores "v1". If the session key
  // followed the view, the second request would count as one of an earlier session and fail with
  // its 401.
  const responses = await Promise.all(["/a", "/b"].map((path) => httpClient.get(path)));
  expect(responses.map(({ status }) => status)).toEqual([200, 200]);
  expect(auth()).toMatchObject({ token: "access-2", view: "v2" });
});

/**
 * Equals the sign-out delay, so a pending sign-out has run when this resolves.
 */
const waitForSignOut = () => vi.advanceTimersByTimeAsync(1000);

test("requests that are rejected at the same time refresh the session one after the other, and are then repeated", async () => {
  setToken("expired");
  const requests = ["/a", "/b"].map((path) => httpClient.get(path, { params: { page: 2 } }));
  const responses = (await Promise.all(requests)).map(({ data }) => data);
  expect(responses.map(({ url }) => url).sort()).toEqual(["/api/a?page=2", "/api/b?page=2"]);
  // The second request refreshes too, although the first has just renewed the token. Both use "r",
  // because the new session has the same refresh token.
  expect(refreshRequests.map(({ url }) => url)).toEqual(["/api/auth/refresh/r", "/api/auth/refresh/r"]);
  expect(auth()).toMatchObject({ token: "access-2", checked: true, permissions: ["all"] });
});

test("a request made during a refresh waits for the new token", async () => {
  setToken("expired");
  let second: Promise<{ data: { bearer: string } }> | undefined;
  respondToRefresh = (response) => {
    // Sent before the refresh is answered, so the lock is certainly held. The request gets its
    // token only after the lock is free, and is therefore never rejected.
    second = httpClient.get("/b");
    sendNewToken(response);
  };
  await httpClient.get("/a");
  expect((await second)?.data.bearer).toBe("Bearer access-1");
  expect(refreshRequests).toHaveLength(1);
});

/** Sends a request whose refresh fails, and returns the request's status. */
async function failToRefresh(respond: (response: ServerResponse) => void): Promise<number | undefined> {
  setToken("expired");
  respondToRefresh = respond;
  // The error becomes the result, so that its status can be read. A network failure has no
  // response and gives undefined.
  const failure = await httpClient.get("/a").catch((error) => error);
  await waitForSignOut();
  return failure.response?.status;
}

// The caller sees the 401 of its own request in all rows, even if the refresh got 404 or 200,
// because the original failure is thrown again. A 200 without a token counts as a refusal.
test.each<[number, object]>([
  [401, { name: "error", message: "ended" }],
  [404, { name: "error", message: "unknown" }],
  [422, { name: "validation", fields: {} }],
  [200, { data: {}, result: null }],
])("the session ends if the service responds to its refresh with %i and no session", async (status, body) => {
  expect(await failToRefresh((response) => send(response, status, body))).toBe(401);
  expect(auth().refresh).toBeNull();
});

test.each<[number, object | null]>([
  [400, { name: "error", message: "Gone" }],
  [403, { name: "error", message: "Gone" }],
  [422, { name: "validation", fields: {}, message: "Gone" }],
  [200, { data: {}, result: null, message: "Gone" }],
])("the session ends if the service responds to its check with %i and no session", async (status, body) => {
  // The token has to be valid, or the server would answer 401 before it reaches respondToCheck.
  setToken(validToken);
  respondToCheck = (response) => send(response, status, body);
  await store.dispatch(checkSession());
  expect(auth()).toMatchObject({ token: null, refresh: null, farewell: "Gone" });
});

test("the session is kept if the service cannot check it", async () => {
  setToken(validToken);
  respondToCheck = (response) => send(response, 503, { name: "error", message: "later" });
  await store.dispatch(checkSession());
  await waitForSignOut();
  expect(auth().refresh).toBe("r");
});

// Unlike a refusal, these cases throw a network error without a response, which replaces the 401
// of the request. No sign-out is scheduled.
test.each<[string, (response: ServerResponse) => void]>([
  ["the connection is closed", (response) => response.destroy()],
  ["the service does not respond in time", () => refreshTimeout.abort()],
  ["the service is being restarted", (response) => send(response, 502, {})],
  ["the service is busy", (response) => send(response, 429, { name: "error", message: "later" })],
  ["the network responds with its own login page", (response) => response.end("<html>")],
])("the session is kept if %s during a refresh", async (_, respond) => {
  expect(await failToRefresh(respond)).toBeUndefined();
  expect(auth().refresh).toBe("r");
});

test("a session that cannot be renewed ends one second after the 401 response", async () => {
  setToken("expired", "");
  await httpClient.get("/a").catch(() => {});
  // The rejection has only started the timer, so the token is still there.
  expect(auth().token).toBe("expired");
  await waitForSignOut();
  expect(auth().token).toBeNull();
  expect(refreshRequests).toEqual([]);
});

test.each(["before", "after"])("a user who signs in %s a request of the previous session is rejected stays signed in", async (timing) => {
  setToken("expired", "");
  // With "before", the rejected "Bearer expired" no longer matches the stored token, so no timer
  // starts. With "after", the timer does start, but finds "access" instead of "expired" when it
  // fires and leaves the session alone.
  if (timing === "before") beforeRejection = () => setToken("access", "");
  await httpClient.get("/a").catch(() => {});
  if (timing === "after") setToken("access", "");
  await waitForSignOut();
  expect(auth().token).toBe("access");
});

test("a request of the previous session is never repeated as the next user", async () => {
  setToken("expired");
  const petro = { token: validToken, refresh: "r2", view: "v2", id: "petro" };
  // The user changes before the 401 arrives. The session key recorded at sending then differs from
  // the current one, so the failure is passed on without a refresh or a repetition.
  beforeRejection = () => void store.dispatch(authActions.login.fulfilled(petro, "petro's", {} as never));
  await expect(httpClient.post("/a", { salary: 1 })).rejects.toMatchObject({ response: { status: 401 } });
  expect(refreshRequests).toEqual([]);
  expect(auth()).toMatchObject(petro);
});

test("if the service ends a session, its unsaved changes are kept until another user signs in", async () => {
  const { login } = authActions;
  const signIn = (id: string) => store.dispatch(login.fulfilled({ id, token: "expired", refresh: "r", view: id }, "", {} as never));
  signIn("ada");
  const draft: Draft = { id: "1", createdAt: 1, type: "positions", mode: "create", name: "Cook", data: { name: "Cook" } };
  const unsent = { comments: { 2: [{ text: "Half a word" }] } };
  store.dispatch(restoreUnsent(unsent));
  // Stands for an open form. The hooks run the savers before they collect the drafts, so the draft
  // reaches the store just in time to be kept.
  const stop = registerDraftSaver(() => store.dispatch(draftsActions.save(draft)));
  respondToRefresh = (response) => send(response, 401, { name: "error", message: "A new password" });
  await httpClient.get("/a").catch(() => {});
  stop();
  await waitForSignOut();
  const left = { user: "ada", drafts: { 1: draft }, unsent };
  expect(auth()).toMatchObject({ token: null, farewell: "A new password", left });
  signIn("ada");
  expect(auth()).toMatchObject({ farewell: null, left });
  signIn("petro");
  expect(auth().left).toBeNull();
});

test("a session that is about to end continues with the tokens of another tab", async () => {
  vi.stubGlobal("window", new EventTarget());
  const stopSync = syncSessionAcrossTabs(store);
  setToken("expired");
  respondToRefresh = (response) => send(response, 401, { name: "error", message: "used" });
  await httpClient.get("/a").catch(() => {});
  expect(auth().farewell).toBe("used");
  const renewed = { token: validToken, refresh: "r2", view: "v2", session: "v" };
  localStorage.setItem("state", JSON.stringify({ auth: renewed }));
  // Browsers send storage events only to other tabs, so the test has to dispatch the event itself.
  window.dispatchEvent(Object.assign(new Event("storage"), { key: "state" }));
  stopSync();
  await waitForSignOut();
  expect(auth()).toMatchObject({ ...renewed, farewell: null, left: null });
});

test.each([
  { when: "another saves its own at the same time", others: ["other"] },
  { when: "another signs out at the same time", others: [] },
])("after the end of a session, a tab keeps its unsaved changes if $when", ({ others }) => {
  vi.stubGlobal("window", new EventTarget());
  const stop = syncSessionAcrossTabs(store);
  const inputOf = (...names: string[]) => ({
    user: "ada",
    drafts: Object.fromEntries(
      names.map((name): [string, Draft] => [name, { id: name, createdAt: 1, type: "tags", mode: "create", name, data: { name } }]),
    ),
    unsent: {},
  });
  store.dispatch(authSlice.actions.applySession({ holder: "ada", farewell: "", left: inputOf("own") }));
  // A tab that signs out leaves no unsaved changes in the storage. The result is then "own" alone,
  // otherwise "own" and "other".
  const left = others.length > 0 ? inputOf(...others) : null;
  localStorage.setItem("state", JSON.stringify({ auth: { holder: "ada", farewell: "", left } }));
  window.dispatchEvent(Object.assign(new Event("storage"), { key: "state" }));
  stop();
  const { drafts } = inputOf("own", ...others);
  expect(auth().left?.drafts).toEqual(drafts);
  // The storage is checked as well, because with no other drafts the store already has the right
  // ones while the storage still holds null.
  expect(JSON.parse(localStorage.getItem("state")!).auth.left?.drafts).toEqual(drafts);
});

test("a user who signs out during a refresh stays signed out", async () => {
  setToken("expired");
  respondToRefresh = (response) => {
    // Changes the session while the refresh is under way, so the new token that follows is dropped
    // instead of signing the user in again.
    store.dispatch(clear());
    sendNewToken(response);
  };
  await expect(httpClient.get("/a")).rejects.toMatchObject({ response: { status: 401 } });
  expect(auth()).toMatchObject({ token: null, checked: false });
});

test("requests of signed-out users have no bearer token", async () => {
  const { data } = await httpClient.get("/a");
  expect(data.bearer).toBeUndefined();
});
