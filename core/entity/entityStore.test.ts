/*
 * Runs the entity stores against a real server with demo data, so requests, cached records, list
 * state and user messages are checked together. The server starts once and keeps its data for all
 * the tests, while each test gets a new app store and logs in before its first request. Requests
 * pass through `httpClient`, which some tests intercept or replace to delay, fail or empty a
 * response. Expectations read the Redux state through each store's `read`, and names are found by
 * joining list ids with the cached records.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { createDemo } from "#server/demo/index.ts";
import { startServer, type RunningService } from "#server/start.ts";
import { addHttpInterceptors, httpClient, removeHttpInterceptors } from "../requests/http.ts";
import { authActions } from "../session/authSlice.ts";
import { createAppStore } from "../state/createAppStore.ts";
import type { RootState } from "../state/hooks.ts";
import { stubBrowser } from "../testing/page.ts";
import { entityStore } from "./entityStore.ts";
import { sharedSelect } from "./sharedSelect.ts";

/**
 * Without `paged`, the service returns the whole list, in contrast to the offices below.
 */
const positions = entityStore({ key: "positions", path: "/positions", entity: "position" });
const fields = entityStore({ key: "fields", path: "/fields/groups", entity: "fieldGroup" });
// Sorted by name, because the demo offices can have the same change time.
const officesQuery = { perPage: 5, orderBy: "name", orderDir: "asc" } as const;
const offices = entityStore({ key: "offices", path: "/locations", entity: "location", paged: true, list: officesQuery });
const { create, update, remove, item } = positions.item.requests;

let running: RunningService;
let store: ReturnType<typeof createAppStore>;
const state = () => positions.read(store.getState() as RootState);
const records = () => store.getState().records.position ?? {};
/**
 * Passes the list's state at the moment of the call, so a query changed afterwards does not affect
 * this request.
 */
const load = () => store.dispatch(positions.list.load(state().list));
const names = () => state().list.ids.map((id) => records()[id]?.name);

beforeAll(async () => {
  running = await startServer();
  await createDemo(running.service, "demo");
  addHttpInterceptors({
    request(config) {
      // Looks up `store` on every request, because `beforeEach` replaces it. The login itself is
      // sent without the header, as there is no token yet.
      const { token } = store.getState().auth;
      if (token) config.headers.set("Authorization", `Bearer ${token}`);
      return config;
    },
  });
});
afterAll(() => running.close());
beforeEach(async () => {
  stubBrowser(running.url);
  store = createAppStore();
  await store.dispatch(authActions.login({ email: "owner@vorkan.test", password: "demo", rememberMe: true }));
});

test("creating, changing and deleting a record update the list, each with a message for the user", async () => {
  // The message expected below has no surrounding spaces, because it is taken from the record in
  // the response and not from the values sent.
  const created = await store.dispatch(create({ values: { name: "  Архітектор " } })).unwrap();
  expect(state().item).toMatchObject({
    status: { _create_: "success" },
    response: { type: "success", data: { name: "create", message: "Архітектор" } },
  });

  await load();
  expect(names()).toContain("Архітектор");
  await store.dispatch(update({ id: created.result, values: { name: "Архітекторка" } }));
  // The list holds only ids, so the new name shows up through the cached record without another
  // load.
  expect(names()).toContain("Архітекторка");

  // Read before the deletion, which has to lower the total without a reload.
  const { total } = state().list;
  await store.dispatch(remove({ id: created.result }));
  expect(names()).not.toContain("Архітекторка");
  expect(state().list.total).toBe(total - 1);
  expect(state().item.response).toEqual({ type: "success", data: { name: "delete", message: "Архітекторка" } });
});

test("a rejected change keeps the record and returns the invalid fields", async () => {
  await load();
  const id = state().list.ids[0]!;
  const before = records()[id];
  // Not unwrapped, so the rejection ends up in the state instead of throwing here.
  await store.dispatch(update({ id, values: { name: " " } }));
  expect(state().item).toMatchObject({
    status: { [id]: "error" },
    response: { type: "error", data: { code: 422, name: "validation", fields: { name: [expect.any(String)] } } },
  });
  // Compares by identity: the rejected change must not even replace the cached object with an
  // equal one.
  expect(records()[id]).toBe(before);
});

test("a list only applies the response to its latest request", async () => {
  store.dispatch(positions.list.actions.touchOrder({ field: "name", direction: "asc" }));
  // Not awaited, so that the ascending and the descending request overlap.
  const older = load();
  store.dispatch(positions.list.actions.touchOrder({ field: "name", direction: "desc" }));
  await Promise.all([older, load()]);
  expect(names().at(-1)).toBe("Account executive");
  expect(state()).toMatchObject({ list: { status: "success" }, item: { response: null } });
});

// The label of each case is also the note that is saved, so the cases write different values.
test.each([
  ["a change", false],
  ["a change and a newer response", true],
])("a response that was overtaken by %s reverts nothing", async (note, hasNewerResponse) => {
  await load();
  const id = state().list.ids[0]!;
  const late = Promise.withResolvers<void>();
  // Holds back every response until `late` resolves, which keeps the first load pending during the
  // change.
  const interceptors = addHttpInterceptors({ response: (response) => late.promise.then(() => response) });
  const older = store.dispatch(item({ id }));
  await expect.poll(() => state().item.status[id]).toBe("loading");
  // Must happen before the update: its response would otherwise be held too, and awaiting it would
  // block before `late.resolve()` is reached.
  removeHttpInterceptors(interceptors);
  await store.dispatch(update({ id, values: { note } }));
  // This load has a higher request number than the held one. When the older load finally finishes,
  // its number is below the latest answered one, so its entities are dropped.
  if (hasNewerResponse) await store.dispatch(item({ id }));
  late.resolve();
  await older;
  expect(records()[id]).toMatchObject({ note });
});

test.each([
  ["fails", 502, ""],
  ["does not contain it", 200, { data: {}, result: null }],
])("a record counts as incomplete if its response %s, until a request succeeds", async (_how, status, data) => {
  // Needs the real client to obtain an existing id, so the replacement comes afterwards.
  await load();
  const [id = ""] = state().list.ids;
  const read = () => store.dispatch(item({ id }));
  const { send } = httpClient;
  // A status of 200 is not enough: the request also throws if the response lacks the record, and
  // both cases end as a rejection that marks the id as failed.
  httpClient.send = async (config) => ({ config, status, headers: {}, data });
  await read();
  expect(state().item.failed).toEqual({ [id]: true });
  // The client is shared with the later tests, so it has to be restored.
  httpClient.send = send;
  await read();
  expect(state().item.failed).toEqual({});
});

test("the error of a missing record is stored under its id", async () => {
  await store.dispatch(item({ id: "nowhere" }));
  expect(state().item).toMatchObject({ status: { nowhere: "error" }, response: { type: "error", data: { code: 404 } } });
});

test("a picker's list applies the picker's filters, even if it loads before the picker opens", async () => {
  const picker = sharedSelect({ ...fields, slice: fields.select, read: (state) => fields.read(state).select })(store, () => ({
    filters: { entity: "candidates" },
  }));
  // Called without opening the picker first, so the filters must come from the function passed
  // above.
  await picker.load();
  const { select } = fields.read(store.getState() as RootState);
  expect(select.ids.map((id) => store.getState().records.fieldGroup![id]!.name)).toEqual(["About the application"]);
});

test("a reopened picker includes records that were added meanwhile", async () => {
  const read = (root: RootState) => positions.read(root).select;
  const picker = sharedSelect({ ...positions, slice: positions.select, read })(store, () => ({ filters: {} }));
  const pickerState = () => read(store.getState() as RootState);
  picker.refresh();
  await expect.poll(() => pickerState().status).toBe("success");
  // The picker's slice is created without `isChange`, unlike the section's list, so the new record
  // is expected only after the second refresh.
  const { result } = await store.dispatch(create({ values: { name: "Gardener" } })).unwrap();
  picker.refresh();
  // The previous options stay until the response arrives.
  expect(pickerState().ids).not.toHaveLength(0);
  await expect.poll(() => pickerState().ids).toContain(result);
});

const officeList = () => offices.read(store.getState() as RootState).list;
const loadOffices = () => store.dispatch(offices.list.load(officeList()));
const { touchPagination, touchSearch } = offices.list.actions;

test("after its last page was deleted, a list shows the previous one", async () => {
  await loadOffices();
  const { total, perPage } = officeList();
  // Pages count from zero: 12 offices with 5 per page give ceil(2.4) - 1 = 2, the third page.
  const last = Math.ceil(total / perPage) - 1;
  store.dispatch(touchPagination({ page: last }));
  await loadOffices();
  // Offices that are in use cannot be deleted.
  for (const table of ["user", "candidatesVacancy"]) running.service.tenants.default!.store.run(`UPDATE ${table} SET locationId = NULL`);
  // The loop runs over the ids as they were before the first deletion, although each deletion
  // changes the list's state.
  for (const id of officeList().ids) await store.dispatch(offices.item.requests.remove({ id }));
  // No load follows the deletions, so the page number must change in response to them alone.
  expect(officeList().page).toBe(last - 1);
});

test("a list that fails to load keeps its rows only if the query is the same", async () => {
  // Phone keyboards append a space to completed words.
  store.dispatch(touchSearch("Lviv "));
  await loadOffices();
  expect(officeList().ids).toHaveLength(1);

  const { send } = httpClient;
  httpClient.send = () => Promise.reject(new Error("no connection"));
  // Another page size does not count as another query.
  store.dispatch(touchPagination({ perPage: 25 }));
  await loadOffices();
  // The failed request repeated the search for "Lviv", so the old row still answers the query.
  expect(officeList().ids).toHaveLength(1);
  store.dispatch(touchSearch("Kyiv"));
  await loadOffices();
  httpClient.send = send;
  // The row for "Lviv" would be wrong under "Kyiv", so the failure leaves the list empty.
  expect(officeList()).toMatchObject({ status: "error", ids: [] });
});
