/*
 * Checks how the Redux store loads its state from the browser's storage and writes it back after
 * actions. A store reads the storage when it is created, so tests that start from saved data
 * persist it before they open a tab. Every tab is a separate store on the same stubbed storage,
 * which lets two of them conflict as real browser tabs would. Most expectations compare what is
 * saved with what the store holds, depending on the session, its permissions and the company's
 * modules.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { TenantModule } from "#common/api.ts";
import { entityStore } from "../entity/entityStore.ts";
import { languageOptions } from "../i18n/languages.ts";
import { requestAction } from "../requests/action.ts";
import { authSlice } from "../session/authSlice.ts";
import { stubBrowser } from "../testing/page.ts";
import { clear, coreSlice } from "./coreSlice.ts";
import { createAppStore } from "./createAppStore.ts";
import type { RootState } from "./hooks.ts";
import { deleteSavedWork } from "./saved.ts";
import { addToStore } from "./stores.ts";

/**
 * Creating the entity store also registers its slices, so the stores below contain them without
 * being given them. The two list properties are saved only if the user has the permission and the
 * company has the module.
 */
const positions = entityStore({
  key: "positions",
  path: "/positions",
  entity: "position",
  saved: { list: ["search", "orderBy"], when: { permissions: ["positions.module.read"], module: "hr" } },
});
const openTab = () => createAppStore();
/**
 * The default module is the one that `positions` needs, so with it only the permissions decide
 * whether its list settings are saved.
 */
const signIn = (permissions: string[], modules: TenantModule[] = ["hr"]) =>
  authSlice.actions.touchToken({ token: "t", refresh: "r", view: "v", permissions, modules });
const search = positions.list.actions.touchSearch;

let page: ReturnType<typeof stubBrowser>;
beforeEach(() => {
  page = stubBrowser("http://acme.localhost:3000/positions");
});

// Saved values are laid over the initial ones: only `search` was saved, so `orderBy` keeps its
// default. Keys that belong to no slice, such as `removedFeature`, must not break loading. The
// token is restored, but the session still counts as unchecked.
test("the saved state is available before the first render", () => {
  page.persist({
    auth: { token: "t" },
    core: { theme: "dark" },
    positions: { list: { search: "ana" } },
    removedFeature: { a: 1 },
    _persist: { version: 1 },
  });
  const state = openTab().getState();
  expect(state.auth).toMatchObject({ token: "t", checked: false });
  expect(state.core).toMatchObject({ theme: "dark", language: { list: [] } });
  expect(positions.read(state as RootState).list).toMatchObject({ search: "ana", orderBy: "updated_at" });
});

test("slices with a common first segment share a key", () => {
  // The dot in the key nests the state: "positions.requests" becomes `requests` inside
  // `positions`, beside the list of the entity store.
  addToStore({ key: "positions.requests", reducer: () => "ready" });
  const state = openTab().getState() as RootState;
  expect(state.positions).toMatchObject({ requests: "ready", list: positions.read(state).list });
});

// A key may not equal, contain or lie inside an existing one. "positions" would contain the slices
// of the entity store, of which the error names "positions.item", while "positions.list.columns"
// would lie inside "positions.list".
test.each([
  ["positions.list", "positions.list"],
  ["positions", "positions.item"],
  ["positions.list.columns", "positions.list"],
  ["records", "records"],
])("adding a slice at %s fails, and the error names the existing one", (key, taken) => {
  expect(() => addToStore({ key, reducer: () => null })).toThrow(new RegExp(`"${key}": "${taken}"`));
});

test("a reload without a connection to the service keeps all settings", () => {
  const savedState = { auth: { token: "t" }, positions: { list: { search: "ana" } } };
  page.persist(savedState);
  // Nobody has confirmed the session here, so the permissions are still empty. Saving must not
  // take that as a reason to remove the list settings. `prefersDark` is not among the saved paths
  // of the core slice, but the theme is, so the second action does change what is saved.
  openTab().dispatch(coreSlice.actions.setPrefersDark(true));
  openTab().dispatch(coreSlice.actions.setThemeOption("light"));
  expect(page.saved()).toMatchObject(savedState);
});

test("a list can be saved elsewhere than in the store, and what earlier versions saved is still read", () => {
  // `savedAs` moves `search` to "tags.common.list.search", while earlier data lies at
  // "tags.list.search".
  const tags = entityStore({
    key: "tags",
    path: "/tags",
    entity: "tag",
    saved: { list: ["search", "orderBy"], savedAs: (property) => `tags.common.list.${property}`, when: {} },
  });
  const earlier = { list: { search: "old", orderBy: "name" } };
  page.persist({ auth: { token: "t" }, tags: earlier });
  expect(tags.read(openTab().getState() as RootState).list).toMatchObject(earlier.list);
  // Each property is looked up by itself: `search` exists in both places and the new one wins,
  // while `orderBy` exists only in the earlier place and is taken from there.
  page.persist({ auth: { token: "t" }, tags: { ...earlier, common: { list: { search: "new" } } } });
  const store = openTab();
  expect(tags.read(store.getState() as RootState).list).toMatchObject({ search: "new", orderBy: "name" });
  store.dispatch(signIn(["all"]));
  store.dispatch(tags.list.actions.touchSearch("newer"));
  expect(page.saved()).toMatchObject({ tags: { common: { list: { search: "newer" } } } });
});

// The cases are text that is not JSON, JSON that is not an object, and an object whose slices have
// the wrong type. All of them end in the initial state instead of an error.
test.each(["{broken", "null", '{"core":null,"auth":[]}'])("an invalid saved state is ignored: %s", (text) => {
  localStorage.setItem("state", text);
  expect(openTab().getState()).toMatchObject({ core: { theme: "auto" }, auth: { token: null } });
});

// Both conditions must hold. "all" stands in for the permission, but not for the module, so the
// last user saves nothing.
test.each<[string, string[], TenantModule[], boolean]>([
  ["has the permission", ["positions.module.read"], ["hr"], true],
  ["has all permissions", ["all"], ["hr"], true],
  ["lacks the permission", ["tags.module.read"], ["hr"], false],
  ["works for a company without the module", ["all"], ["recruiting"], false],
])("list settings of a user who %s are saved: $3", (_who, permissions, modules, isSaved) => {
  const store = openTab();
  store.dispatch(signIn(permissions, modules));
  store.dispatch(search("ana"));
  // Every listed property is saved, including `orderBy`, which still has its default.
  expect(page.saved().positions).toEqual(isSaved ? { list: { search: "ana", orderBy: "updated_at" } } : undefined);
});

test("signing out removes everything except the language", () => {
  const store = openTab();
  store.dispatch(coreSlice.actions.setLanguageOption(languageOptions[1]!));
  store.dispatch(coreSlice.actions.setThemeOption("dark"));
  store.dispatch(signIn(["all"]));
  store.dispatch(search("ana"));
  store.dispatch(clear());
  // The theme returns to "auto" because `clear` starts from the initial state and carries over the
  // language, but not the theme.
  expect(page.saved()).toMatchObject({
    core: { theme: "auto", language: { current: { code: "UA" } } },
    auth: { token: null, refresh: null, view: null },
  });
  expect(page.saved().positions).toBeUndefined();
  expect(positions.read(store.getState() as RootState).list.search).toBe("");
});

test("the user remains signed in when the saved work is deleted", () => {
  const store = openTab();
  store.dispatch(coreSlice.actions.setThemeOption("dark"));
  store.dispatch(signIn(["all"]));
  store.dispatch(search("ana"));
  deleteSavedWork();
  expect(page.saved()).toMatchObject({ core: { theme: "dark" }, auth: { token: "t" } });
  expect(page.saved().positions).toBeUndefined();
});

// Unlike other actions before the session is confirmed, which leave the list settings alone,
// signing out must delete them although the permissions were never known.
test("signing out before the session is confirmed also removes the settings", () => {
  page.persist({ auth: { token: "t" }, positions: { list: { search: "ana" } } });
  openTab().dispatch(clear());
  expect(page.saved().positions).toBeUndefined();
});

test("signing out also removes the user's data saved by another tab", () => {
  // This reducer ignores `clear`, and the first tab never receives the message. Its removal
  // therefore cannot depend on a change in the first tab's own state.
  const reducer = (state = { messages: [] as string[] }, { type }: { type: string }) =>
    type === "ask" ? { messages: ["my salary"] } : state;
  const openChatTab = () => createAppStore([{ key: "chat", reducer, saved: { paths: ["messages"] } }]);
  const [one, two] = [openChatTab(), openChatTab()];
  one.dispatch(signIn(["all"]));
  two.dispatch(signIn(["all"]));
  two.dispatch({ type: "ask" });
  expect(page.saved().chat).toEqual({ messages: ["my salary"] });
  one.dispatch(clear());
  expect(page.saved().chat).toBeUndefined();
});

test("two tabs do not revert each other's settings", () => {
  const [one, two] = [openTab(), openTab()];
  one.dispatch(signIn(["all"]));
  one.dispatch(search("ana"));
  // The second tab was opened before anything was saved, so it still holds no token and an empty
  // search. Writing its whole state would sign the first tab out and lose "ana"; only the theme
  // may be written.
  two.dispatch(coreSlice.actions.setThemeOption("dark"));
  expect(page.saved()).toMatchObject({ auth: { token: "t" }, positions: { list: { search: "ana" } }, core: { theme: "dark" } });
});

test("two tabs keep each other's drafts, and settings that only the other has changed", () => {
  // The JSON round trip drops keys whose value is undefined, so a draft saved without text is
  // deleted. It also creates new objects each time, so drafts that did not change cannot be
  // recognized by identity.
  const reducer = (state = { forms: {} }, { type, payload }: { type: string; payload?: object }) =>
    type === "saveDraft" ? { forms: JSON.parse(JSON.stringify({ ...state.forms, ...payload })) } : state;
  const openDraftsTab = () => createAppStore([{ key: "drafts", reducer, saved: { paths: ["forms"] } }]);
  // Changes the list of languages, which is saved next to the selected one.
  const languagesResponse = {
    type: "probe/fulfilled",
    payload: { meta: { core: { languages: ["en", "ua"] } } },
    meta: { requestStatus: "fulfilled", requestId: "1" },
  };
  const [one, two] = [openDraftsTab(), openDraftsTab()];
  const saveDraft = (id: string, text?: string) => ({ type: "saveDraft", payload: { [id]: text } });
  one.dispatch(signIn(["all"]));
  two.dispatch(signIn(["all"]));
  one.dispatch(saveDraft("a", "Ana"));
  two.dispatch(saveDraft("b", "Borys"));
  one.dispatch(coreSlice.actions.setLanguageOption(languageOptions[1]!));
  // The second tab has no language selected. It may save its new list, but must not overwrite the
  // selection of the first tab with null.
  two.dispatch(languagesResponse);
  expect(page.saved()).toMatchObject({ drafts: { forms: { a: "Ana", b: "Borys" } }, core: { language: { current: { code: "UA" } } } });
  one.dispatch(saveDraft("a"));
  two.dispatch(saveDraft("b", "Bohdan"));
  // The second tab's later save must not bring back "a", which the first tab has just deleted.
  expect(page.saved().drafts).toEqual({ forms: { b: "Bohdan" } });
});

test("a tab saves nothing after another user signed in elsewhere", () => {
  const [one, two] = [openTab(), openTab()];
  one.dispatch(signIn(["all"]));
  two.dispatch(authSlice.actions.touchToken({ token: "t2", refresh: "r2", view: "v2", permissions: ["all"], modules: ["hr"] }));
  // The first tab continues its own session with a renewed token.
  one.dispatch(authSlice.actions.touchToken({ token: "t3" }));
  one.dispatch(search("ana"));
  one.dispatch(clear());
  // Neither "ana" nor the removal by `clear` reaches the storage: the token and the empty search
  // are those of the second tab.
  expect(page.saved()).toMatchObject({ auth: { token: "t2" }, positions: { list: { search: "" } } });
});

test("only rejections with 401 reach the reducers without their error", async () => {
  const seen = vi.fn();
  // The reducer only records the type and payload of what reaches it; its state stays null.
  const store = createAppStore([{ key: "probe", reducer: (_, action) => (seen(action.type, action.payload), null) }]);
  const fail = (status: number) =>
    requestAction(`probe/${status}`, () => Promise.reject({ response: { status, data: { message: "no" } } }));
  await store.dispatch(fail(401)());
  await store.dispatch(fail(422)());
  // A 401 arrives with an empty payload, whereas a 422 arrives as a list of errors, in which
  // "error" fills in for the name that the response lacks.
  expect(seen).toHaveBeenCalledWith("probe/401/rejected", {});
  expect(seen).toHaveBeenCalledWith("probe/422/rejected", [{ code: 422, name: "error", message: "no" }]);
});

test("a response that arrives after signing out is dropped", async () => {
  const store = openTab();
  store.dispatch(authSlice.actions.touchToken({ id: "1", token: "t", permissions: ["all"] }));
  // Replaced by the resolver of the promise once the request starts, so the test decides that the
  // response comes after `clear`.
  let respond = (_response: unknown) => {};
  const read = requestAction("probe/read", () => new Promise((resolve) => (respond = resolve)));
  const result = store.dispatch(read());
  store.dispatch(clear());
  respond({ entities: { user: { 2: { id: "2" } } } });
  // The late response is turned into a rejection with an empty list of errors, so user 2 never
  // gets into `records`.
  expect(await result).toMatchObject({ type: "probe/read/rejected", payload: [] });
  expect(store.getState()).toMatchObject({ records: {} });
});
