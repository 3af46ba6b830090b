import { expect, test } from "vitest";
import type { TenantModule } from "#common/api.ts";
import { authActions, authSlice, hasSessionAccess, type AuthState } from "./authSlice.ts";

const { reducer, actions } = authSlice;
const nobody = reducer(undefined, { type: "start" });
const signedIn = reducer(nobody, actions.touchToken({ token: "t", refresh: "r", view: "v", id: "u", permissions: ["a"], modules: ["hr"] }));
const reloaded: AuthState = { ...nobody, token: "t", refresh: "r", view: "v" };
const check = { view: "v" };
const refusal = (code: number) => [{ code, name: "error", message: "no" }];

test.each<[string, { module?: TenantModule; permissions?: string[] }, string[], boolean]>([
  ["asked for a session alone", {}, ["a"], true],
  ["with the module", { module: "hr" }, [], true],
  ["without the module", { module: "quizzes" }, ["all"], false],
  ["with one of the rights", { permissions: ["a", "b"] }, ["a"], true],
  ["with none of the rights", { permissions: ["b"] }, ["a"], false],
  ["that holds all rights", { permissions: [] }, ["all"], true],
  ["that holds some right, asked for none", { permissions: [] }, ["a"], false],
  ["of an owner", { permissions: ["a"] }, ["owner"], false],
])("a session %s keeps data in the browser: $3", (_which, query, permissions, expected) => {
  expect(hasSessionAccess({ state: { auth: { ...signedIn, permissions } }, ...query })).toBe(expected);
  expect(hasSessionAccess({ state: { auth: { ...signedIn, permissions, token: null } }, ...query })).toBe(false);
});

test.each<[string, unknown, Partial<AuthState>]>([
  // A 401's error is removed before it reaches the reducers.
  ["refuses with 401", {}, { token: null, refresh: null, checked: false }],
  ["does not know the company of", refusal(400), { token: "t", refresh: "r" }],
  ["has no time for", refusal(429), { token: "t", refresh: "r" }],
  ["fails", refusal(500), { token: "t", refresh: "r" }],
  ["cannot be reached", refusal(0), { token: "t", refresh: "r" }],
])("a session check that the service %s", (_how, payload, expected) => {
  const rejected = { ...authActions.check.rejected(null, "", check), payload };
  expect(reducer(reloaded, rejected)).toMatchObject({ ...expected, status: "error" });
  expect(reducer(signedIn, rejected)).toMatchObject(expected);
});

test("the answer to a check of a session that was left changes nothing", () => {
  const answer = authActions.check.fulfilled({ id: "u", permissions: ["a"] }, "", check);
  expect(reducer(reloaded, answer)).toMatchObject({ checked: true, token: "t", permissions: ["a"] });
  expect(reducer(nobody, answer)).toBe(nobody);
});

test("a session that is confirmed again with the same rights is the same to whoever shows them", () => {
  const answer = authActions.check.fulfilled({ id: "u", permissions: ["a"], modules: ["hr"] }, "", check);
  const confirmed = reducer(signedIn, answer);
  expect(confirmed.permissions).toBe(signedIn.permissions);
  expect(confirmed.modules).toBe(signedIn.modules);
});

test("a renewed session without lists has empty ones, and keeps a refresh token that did not come again", () => {
  expect(reducer(signedIn, actions.touchToken({ token: "t2", refresh: "" }))).toMatchObject({
    token: "t2",
    refresh: "r",
    permissions: [],
    modules: [],
  });
});

test("wrong credentials are told as such, not as faults of single fields", () => {
  const payload = [{ code: 422, name: "validation", message: "", fields: { password: ["wrong"] } }];
  const rejected = { ...authActions.login.rejected(null, "", { email: "", password: "", rememberMe: true }), payload };
  expect(reducer(nobody, rejected).response).toEqual({ type: "error", data: { code: 422, name: "authorisation", message: "" } });
});

const { checkRestore, reset } = authActions;
test.each([
  ["check", checkRestore.rejected(null, "", { restore: "x" }), refusal(400), true],
  ["check", checkRestore.rejected(null, "", { restore: "x" }), refusal(0), false],
  ["use", reset.rejected(null, "", { restore: "x", password: "" }), refusal(400), true],
  // another password may be accepted
  ["use", reset.rejected(null, "", { restore: "x", password: "" }), refusal(422), false],
])("a restore link whose %s ended with %o leads nowhere: %s", (_, rejected, payload, restoreRefused) => {
  const held = reducer(nobody, actions.setRestoreToken("x"));
  expect(reducer(held, { ...rejected, payload })).toMatchObject({ restoreRefused, restore: "x" });
});
