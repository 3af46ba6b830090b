/*
 * Runs the reducer of the session slice on hand-built actions and compares the states it returns,
 * without a store or any request. The states and the check arguments defined first are shared by
 * the tests, which derive new states from them and never change them. Rejected actions get their
 * payload from the test, because the kind of failure decides whether a session or a link survives.
 * One table covers `hasSessionAccess`, which reads a state instead of changing it.
 */
import { expect, test } from "vitest";
import type { TenantModule } from "#common/api.ts";
import { authActions, authSlice, hasSessionAccess, type AuthState } from "./authSlice.ts";

const { reducer, actions } = authSlice;
const nobody = reducer(undefined, { type: "start" });
/**
 * `nobody` has no token, so `touchToken` takes the session key from the payload. That has no
 * `session`, so the key becomes its view, "v".
 */
const signedIn = reducer(nobody, actions.touchToken({ token: "t", refresh: "r", view: "v", id: "u", permissions: ["a"], modules: ["hr"] }));
const afterReload: AuthState = { ...nobody, token: "t", refresh: "r", view: "v" };
/**
 * Matches both `signedIn` and `afterReload`: without a `session`, the view "v" is the key. With
 * another key, the reducer would ignore the results of the check.
 */
const checkedSession = { view: "v", session: null };
const requestError = (code: number) => [{ code, name: "error", message: "no" }];

// The session has only the module "hr", and "all" replaces permissions but not modules. An empty
// permission list is not the same as none: no entry can match, so only "all" passes.
test.each<[string, { module?: TenantModule; permissions?: string[] }, string[], boolean]>([
  ["without further conditions", {}, ["a"], true],
  ["with the module", { module: "hr" }, [], true],
  ["without the module", { module: "quizzes" }, ["all"], false],
  ["with one of the permissions", { permissions: ["a", "b"] }, ["a"], true],
  ["with none of the permissions", { permissions: ["b"] }, ["a"], false],
  ["with all permissions", { permissions: [] }, ["all"], true],
  ["with some permission, if the list is empty", { permissions: [] }, ["a"], false],
  // The role of owners also contains "all", which gives access.
  ['with only the permission "owner"', { permissions: ["a"] }, ["owner"], false],
])("a session %s can save data in the browser until it ends: $3", (_which, query, permissions, expected) => {
  expect(hasSessionAccess({ state: { auth: { ...signedIn, permissions } }, ...query })).toBe(expected);
  expect(hasSessionAccess({ state: { auth: { ...signedIn, permissions, token: null } }, ...query })).toBe(false);
});

test.each<[string, unknown, boolean]>([
  // The store removes the error of a 401 before it reaches the reducers.
  ["401", {}, true],
  ["too many requests", requestError(429), false],
  ["an error of the service", requestError(500), false],
  ["no response", requestError(0), false],
])("a session check that fails with %s ends the session: $2", (_reason, payload, endsSession) => {
  // The action creator gets no payload here, so it is added afterwards. `meta.arg` holds the
  // checked session, which the reducer compares with the current one.
  const rejected = { ...authActions.check.rejected(null, "", checkedSession), payload };
  const expected = endsSession ? { token: null, refresh: null, checked: false } : { token: "t", refresh: "r" };
  expect(reducer(afterReload, rejected)).toMatchObject({ ...expected, status: "error" });
  expect(reducer(signedIn, rejected)).toMatchObject(expected);
});

test("a response for an earlier session changes nothing", () => {
  const response = authActions.check.fulfilled({ id: "u", permissions: ["a"] }, "", checkedSession);
  expect(reducer(afterReload, response)).toMatchObject({ checked: true, token: "t", permissions: ["a"] });
  // Without a token the reducer returns early, so even the state object stays the same.
  expect(reducer(nobody, response)).toBe(nobody);
});

test("confirming a session with equal permissions keeps their identity", () => {
  const response = authActions.check.fulfilled({ id: "u", permissions: ["a"], modules: ["hr"] }, "", checkedSession);
  const confirmed = reducer(signedIn, response);
  // `toBe` compares identity. The response brings new arrays with equal contents, which `toEqual`
  // would accept even if they had replaced the old ones.
  expect(confirmed.permissions).toBe(signedIn.permissions);
  expect(confirmed.modules).toBe(signedIn.modules);
});

test("a refreshed session keeps the refresh token if the service sends no new one", () => {
  expect(reducer(signedIn, actions.touchToken({ token: "t2", refresh: "" }))).toMatchObject({ token: "t2", refresh: "r" });
});

test("a refreshed session keeps what the service does not send", () => {
  expect(reducer(signedIn, actions.touchToken({ token: "t2" }))).toEqual({ ...signedIn, token: "t2" });
  // An empty list that was sent counts as a change, while the missing `modules` keep their value.
  expect(reducer(signedIn, actions.touchToken({ token: "t2", permissions: [] }))).toMatchObject({ permissions: [], modules: ["hr"] });
});

test.each([
  ["422", [{ code: 422, name: "validation", message: "", fields: { password: ["wrong"] } }]],
  ["401", {}],
])("wrong credentials, rejected with %s, cause one error instead of errors of single fields", (_status, payload) => {
  const rejected = { ...authActions.login.rejected(null, "", { email: "", password: "", rememberMe: true }), payload };
  expect(reducer(nobody, rejected).response).toEqual({ type: "error", data: { code: 422, name: "authorisation", message: "" } });
});

const { checkRestore, reset } = authActions;
// Codes from 400 to 499 refuse the link, except 429, and 422 when the link is used. Code 0 is
// below that range, so the link may still be valid.
test.each([
  ["check", checkRestore.rejected(null, "", { restore: "x" }), requestError(400), true],
  ["check", checkRestore.rejected(null, "", { restore: "x" }), requestError(0), false],
  ["use", reset.rejected(null, "", { restore: "x", password: "" }), requestError(400), true],
  ["use", reset.rejected(null, "", { restore: "x", password: "" }), requestError(404), true],
  // The service may accept another password.
  ["use", reset.rejected(null, "", { restore: "x", password: "" }), requestError(422), false],
])("a link for a new password whose %s failed with %o is invalid: %s", (_, rejected, payload, restoreRefused) => {
  const state = reducer(nobody, actions.setRestoreToken("x"));
  expect(reducer(state, { ...rejected, payload })).toMatchObject({ restoreRefused, restore: "x" });
});
