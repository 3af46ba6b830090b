import { beforeEach, expect, test, vi } from "vitest";
import type { TenantModule } from "#common/api.ts";
import { entityStore } from "../entity/entityStore.ts";
import { languageOptions } from "../i18n/languages.ts";
import { requestAction } from "../requests/action.ts";
import { authSlice } from "../session/authSlice.ts";
import { openPage } from "../testing/page.ts";
import { clear, coreSlice } from "./coreSlice.ts";
import { createAppStore } from "./createAppStore.ts";
import type { RootState } from "./hooks.ts";
import { addToStore } from "./stores.ts";

const positions = entityStore({
  key: "positions",
  path: "/positions",
  entity: "position",
  saved: { list: ["search", "orderBy"], when: { permissions: ["positions.module.read"], module: "hr" } },
});
const start = () => createAppStore();
const signIn = (permissions: string[], modules: TenantModule[] = ["hr"]) =>
  authSlice.actions.touchToken({ token: "t", refresh: "r", view: "v", permissions, modules });
const search = positions.list.actions.touchSearch;

let page: ReturnType<typeof openPage>;
beforeEach(() => {
  page = openPage("http://acme.localhost:3000/positions");
});

test("what was kept is there before anything is drawn", () => {
  page.keep({
    auth: { token: "t" },
    core: { theme: "dark" },
    positions: { list: { search: "ana" } },
    gone: { a: 1 },
    _persist: { version: 1 },
  });
  const state = start().getState();
  expect(state.auth).toMatchObject({ token: "t", checked: false });
  expect(state.core).toMatchObject({ theme: "dark", language: { list: [] } });
  expect(positions.read(state as RootState).list).toMatchObject({ search: "ana", orderBy: "updated_at" });
});

test("what a feature keeps besides its records lies beside them", () => {
  addToStore({ key: "positions.requests", reducer: () => "ready" });
  const state = start().getState() as RootState;
  expect(state.positions).toMatchObject({ requests: "ready", list: positions.read(state).list });
});

test.each([
  ["positions.list", "positions.list"],
  ["positions", "positions.item"],
  ["positions.list.columns", "positions.list"],
  ["records", "records"],
])("a part at %s finds its place taken, and says by what", (key, taken) => {
  expect(() => addToStore({ key, reducer: () => null })).toThrow(new RegExp(`"${key}": "${taken}"`));
});

test("a reload that never reaches the service loses no settings", () => {
  const kept = { auth: { token: "t" }, positions: { list: { search: "ana" } } };
  page.keep(kept);
  start().dispatch(coreSlice.actions.setPrefersDark(true));
  start().dispatch(coreSlice.actions.setThemeOption("light"));
  expect(page.saved()).toMatchObject(kept);
});

test.each(["{broken", "null", '{"core":null,"auth":[]}'])("a state that cannot be read is left behind: %s", (text) => {
  localStorage.setItem("state", text);
  expect(start().getState()).toMatchObject({ core: { theme: "auto" }, auth: { token: null } });
});

test.each<[string, string[], TenantModule[], boolean]>([
  ["holds the right", ["positions.module.read"], ["hr"], true],
  ["holds all rights", ["all"], ["hr"], true],
  ["lacks the right", ["tags.module.read"], ["hr"], false],
  ["works for a company without the module", ["all"], ["recruiting"], false],
])("list settings of a user who %s are kept: $3", (_who, permissions, modules, isKept) => {
  const store = start();
  store.dispatch(signIn(permissions, modules));
  store.dispatch(search("ana"));
  expect(page.saved().positions).toEqual(isKept ? { list: { search: "ana", orderBy: "updated_at" } } : undefined);
});

test("signing out leaves nothing behind but the language", () => {
  const store = start();
  store.dispatch(coreSlice.actions.setLanguageOption(languageOptions[1]!));
  store.dispatch(coreSlice.actions.setThemeOption("dark"));
  store.dispatch(signIn(["all"]));
  store.dispatch(search("ana"));
  store.dispatch(clear());
  expect(page.saved()).toMatchObject({
    core: { theme: "auto", language: { current: { code: "UA" } } },
    auth: { token: null, refresh: null, view: null },
  });
  expect(page.saved().positions).toBeUndefined();
  expect(positions.read(store.getState() as RootState).list.search).toBe("");
});

test("a session that ends before it was confirmed leaves no settings to the next user either", () => {
  page.keep({ auth: { token: "t" }, positions: { list: { search: "ana" } } });
  start().dispatch(clear());
  expect(page.saved().positions).toBeUndefined();
});

test("signing out also takes what another tab has kept of the person", () => {
  const reducer = (state = { messages: [] as string[] }, { type }: { type: string }) =>
    type === "ask" ? { messages: ["my salary"] } : state;
  const tab = () => createAppStore([{ key: "chat", reducer, saved: { paths: ["messages"] } }]);
  const [one, two] = [tab(), tab()];
  one.dispatch(signIn(["all"]));
  two.dispatch(signIn(["all"]));
  two.dispatch({ type: "ask" });
  expect(page.saved().chat).toEqual({ messages: ["my salary"] });
  one.dispatch(clear());
  expect(page.saved().chat).toBeUndefined();
});

test("two tabs do not undo each other's settings", () => {
  const [one, two] = [start(), start()];
  one.dispatch(signIn(["all"]));
  one.dispatch(search("ana"));
  two.dispatch(coreSlice.actions.setThemeOption("dark"));
  expect(page.saved()).toMatchObject({ auth: { token: "t" }, positions: { list: { search: "ana" } }, core: { theme: "dark" } });
});

test("two tabs keep each other's drafts, and choices that only the other made", () => {
  const reducer = (state = { forms: {} }, { type, payload }: { type: string; payload?: object }) =>
    type === "keep" ? { forms: JSON.parse(JSON.stringify({ ...state.forms, ...payload })) } : state;
  const tab = () => createAppStore([{ key: "drafts", reducer, saved: { paths: ["forms"], when: {} } }]);
  const offered = {
    type: "probe/fulfilled",
    payload: { meta: { core: { languages: ["en", "ua"] } } },
    meta: { requestStatus: "fulfilled", requestId: "1" },
  };
  const [one, two] = [tab(), tab()];
  const keep = (id: string, text?: string) => ({ type: "keep", payload: { [id]: text } });
  one.dispatch(signIn(["all"]));
  two.dispatch(signIn(["all"]));
  one.dispatch(keep("a", "Ana"));
  two.dispatch(keep("b", "Borys"));
  one.dispatch(coreSlice.actions.setLanguageOption(languageOptions[1]!));
  two.dispatch(offered);
  expect(page.saved()).toMatchObject({ drafts: { forms: { a: "Ana", b: "Borys" } }, core: { language: { current: { code: "UA" } } } });
  one.dispatch(keep("a"));
  two.dispatch(keep("b", "Bohdan"));
  expect(page.saved().drafts).toEqual({ forms: { b: "Bohdan" } });
});

test("a page whose user has left in another tab keeps nothing in the browser", () => {
  const [one, two] = [start(), start()];
  one.dispatch(signIn(["all"]));
  two.dispatch(authSlice.actions.touchToken({ token: "t2", refresh: "r2", view: "v2", permissions: ["all"], modules: ["hr"] }));
  one.dispatch(authSlice.actions.touchToken({ token: "t3" }));
  one.dispatch(search("ana"));
  one.dispatch(clear());
  expect(page.saved()).toMatchObject({ auth: { token: "t2" }, positions: { list: { search: "" } } });
});

test("only a refused session reaches the features without its error", async () => {
  const seen = vi.fn();
  const store = createAppStore([{ key: "probe", reducer: (_, action) => (seen(action.type, action.payload), null) }]);
  const fail = (status: number) =>
    requestAction(`probe/${status}`, () => Promise.reject({ response: { status, data: { message: "no" } } }));
  await store.dispatch(fail(401)());
  await store.dispatch(fail(422)());
  expect(seen).toHaveBeenCalledWith("probe/401/rejected", {});
  expect(seen).toHaveBeenCalledWith("probe/422/rejected", [{ code: 422, name: "error", message: "no" }]);
});

test("what arrives after its person has signed out is not there for the next one", async () => {
  const store = start();
  store.dispatch(authSlice.actions.touchToken({ id: "1", token: "t", permissions: ["all"] }));
  let answer = (_reply: unknown) => {};
  const read = requestAction("probe/read", () => new Promise((resolve) => (answer = resolve)));
  const reply = store.dispatch(read());
  store.dispatch(clear());
  answer({ entities: { user: { 2: { id: "2" } } } });
  expect(await reply).toMatchObject({ type: "probe/read/rejected", payload: [] });
  expect(store.getState()).toMatchObject({ records: {} });
});
