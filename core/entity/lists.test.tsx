// @vitest-environment jsdom
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { expect, test } from "vitest";
import { messageChat } from "#common/records/message.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { forgetRecords } from "../records/recordsSlice.ts";
import { sseClient, streamReopened } from "../live/SseClient.ts";
import { updateCapabilities } from "../requests/capabilities.ts";
import { httpClient } from "../requests/http.ts";
import { requestUrl, HttpFailure, noNetwork } from "../requests/HttpClient.ts";
import { authSlice } from "../session/authSlice.ts";
import { createAppStore } from "../state/createAppStore.ts";
import { entityStore } from "./entityStore.ts";
import { entityHooks } from "./hooks.ts";
import { useAppStore } from "../state/hooks.ts";
import { declareList } from "./lists.ts";

/**
 * The tests for loading more, for replaced rows and for the event stream share this hook. As the
 * list is paged, page and search go to the service instead of being applied to the loaded rows.
 */
const useOpenings = declareList({ key: "openings", path: "/openings", record: vacancy, paged: true, delaysReload: false });

/** Renders a component with list hooks for a signed-in user, right after loading the page. */
function renderLists(useLists: () => void) {
  // Hooks run only inside a component below the Provider. The callback runs on every render, so
  // variables that it assigns in a test hold the values of the latest one.
  function TestComponent() {
    useLists();
    return null;
  }
  const root = createRoot(document.createElement("div"));
  const store = createAppStore();
  // The token is set before the first render, so that hooks which load at once already find a
  // signed-in user.
  store.dispatch(authSlice.actions.touchToken({ token: "t", view: "v" }));
  root.render(
    <Provider store={store}>
      <TestComponent />
    </Provider>,
  );
  return root;
}

test("loading more sends one request for all rows, and a later search another one", async () => {
  const requests: string[] = [];
  httpClient.send = async (config) => {
    const { searchParams } = new URL(requestUrl(config), "http://localhost");
    // Records one entry per request. A missing search becomes an empty string, so the first entry
    // is "25 " with a trailing space.
    requests.push(`${searchParams.get("perPage")} ${searchParams.get("search") ?? ""}`);
    // Returns as many ids as were asked for, so the number of rows in the list shows which page
    // size was sent. The total of 60 stays above 50, which keeps `hasMore` true in both checks.
    const result = Array.from({ length: Number(searchParams.get("perPage")) }, (_, number) => String(number));
    return { config, status: 200, headers: {}, data: { data: {}, result, meta: { total: 60 } } };
  };
  let list: ReturnType<typeof useOpenings>;
  const root = renderLists(() => void (list = useOpenings({ autoload: true })));
  const expectRows = (count: number) => expect.poll(() => list).toMatchObject({ status: "success", ids: { length: count }, hasMore: true });
  await expectRows(25);
  void list!.loadMore();
  await expectRows(50);
  list!.updateSearch("baker");
  // Loading more raises the page size to 50 instead of asking for a second page of 25, and the
  // search keeps that size. Comparing the whole array also rules out extra requests in between.
  await expect.poll(() => requests).toEqual(["25 ", "50 ", "50 baker"]);
  root.unmount();
});

test("rows of the next page replace deleted ones", async () => {
  // With 30 rows, the first page takes "0" to "24", and five remain for the next one.
  let rows = Array.from({ length: 30 }, (_, number) => String(number));
  httpClient.send = async (config) => ({
    config,
    status: 200,
    headers: {},
    data: { data: {}, result: rows.slice(0, 25), meta: { total: rows.length } },
  });
  let list: ReturnType<typeof useOpenings>;
  let store: ReturnType<typeof useAppStore>;
  const root = renderLists(() => {
    store = useAppStore();
    list = useOpenings({ autoload: true });
  });
  await expect.poll(() => list.ids).toHaveLength(25);
  const deletedIds = rows.slice(0, 25);
  // The service has to lose the rows before the action is dispatched, because the reload that
  // follows must find "25" to "29" on the first page.
  rows = rows.slice(25);
  // The reducer alone brings the total to 30 - 25 = 5 but leaves no ids. Since 0 rows are fewer
  // than 5, the page counts as incomplete, and only another response can supply the remaining
  // rows.
  store!.dispatch(forgetRecords({ kind: "vacancy", ids: deletedIds }));
  await expect.poll(() => list).toMatchObject({ ids: rows, total: 5 });
  root.unmount();
});

test("appended pages do not skip a row after a deletion", async () => {
  const useFeed = declareList({ key: "feed", path: "/feed", record: vacancy, paged: true, appendsPages: true, delaysReload: false });
  let rows = Array.from({ length: 60 }, (_, number) => String(number));
  httpClient.send = async (config) => {
    const { searchParams } = new URL(requestUrl(config), "http://localhost");
    const [page, perPage] = ["page", "perPage"].map((name) => Number(searchParams.get(name)));
    // The request counts pages from 1: page 2 with 25 rows gives indexes 25 to 49. The list itself
    // counts from 0, which is why `changePage(1)` below asks for the second page.
    const result = rows.slice((page! - 1) * perPage!, page! * perPage!);
    return { config, status: 200, headers: {}, data: { data: {}, result, meta: { total: rows.length } } };
  };
  let list: ReturnType<typeof useFeed>;
  let store: ReturnType<typeof useAppStore>;
  const root = renderLists(() => {
    store = useAppStore();
    list = useFeed({ autoload: true });
  });
  await expect.poll(() => list.ids).toHaveLength(25);
  list!.changePage(1);
  await expect.poll(() => list.ids).toHaveLength(50);
  rows = rows.slice(1);
  // After this, 49 of 59 rows are loaded. Everything behind the deleted row has moved up by one,
  // so a third page of 25 would begin at "51", and "50" would never appear. Loading both pages
  // again as one gives "1" to "50".
  store!.dispatch(forgetRecords({ kind: "vacancy", ids: ["0"] }));
  await expect.poll(() => list.ids).toEqual(rows.slice(0, 50));
  root.unmount();
});

test("a visible list reloads after the event stream was interrupted", async () => {
  let count = 0;
  // Each response carries the number of its request as the only id, so the ids tell which response
  // is displayed.
  httpClient.send = async (config) => ({
    config,
    status: 200,
    headers: {},
    data: { data: {}, result: [String(++count)], meta: { total: 1 } },
  });
  let list: ReturnType<typeof useOpenings>;
  const root = renderLists(() => void (list = useOpenings({ autoload: true })));
  await expect.poll(() => list.ids).toEqual(["1"]);
  sseClient.receive({ name: streamReopened, payload: null });
  await expect.poll(() => list.ids).toEqual(["2"]);
  root.unmount();
  // After unmounting, the same event must not cause a request, so the count stays at 2.
  sseClient.receive({ name: streamReopened, payload: null });
  expect(count).toBe(2);
});

test("lists with different keys keep their own search across a reload", async () => {
  const useChats = declareList({
    key: "chats",
    record: messageChat,
    path: "/chats",
    paged: true,
    saved: { lists: ["candidates", "users"], properties: ["search"], when: undefined },
  });
  let lists: ReturnType<typeof useChats>[] = [];
  const useBoth = () => void (lists = [useChats({ list: "candidates" }), useChats({ list: "users" })]);
  // The order is checked along with the search: only the search is saved, so the direction must
  // still come from the initial state.
  const searches = () => expect.poll(() => lists.map(({ search, orderDir }) => [search, orderDir]));
  const firstRoot = renderLists(useBoth);
  await searches().toEqual([
    ["", "desc"],
    ["", "desc"],
  ]);
  lists[1]!.updateSearch("ana");
  firstRoot.unmount();
  // Emptied so that the next check cannot pass with values left from the first root.
  lists = [];
  // This renders with a new store, so "ana" can only come from what was saved outside of it.
  renderLists(useBoth);
  await searches().toEqual([
    ["", "desc"],
    ["ana", "desc"],
  ]);
});

test("a change or a deletion is displayed although its response was lost", async () => {
  const offices = entityHooks<{ id: string; name: string }>(entityStore({ key: "offices", path: "/offices", entity: "location" }));
  const stored: Record<string, { id: string; name: string }> = { a: { id: "a", name: "Kyiv" }, b: { id: "b", name: "Lviv" } };
  httpClient.send = async (config) => {
    // "/offices/a" splits into "", "offices" and "a". For the list's own path, the id is
    // undefined.
    const [, , id] = config.url.split("/");
    if (config.method === "patch") Object.assign(stored[id!]!, config.data);
    if (config.method === "delete") delete stored[id!];
    // Thrown only after `stored` has changed: the service did the work, but the caller sees a
    // network failure.
    if (config.method !== "get") throw new HttpFailure("Network Error", { code: noNetwork, config });
    // A deleted record answers with 404, and the list returns what is left. The clone keeps later
    // patches of `stored` from altering objects that were already handed to the store, which would
    // show a new name without any response.
    return id && !stored[id]
      ? { config, status: 404, headers: {}, data: { name: "error", message: "It is gone" } }
      : { config, status: 200, headers: {}, data: { data: { location: structuredClone(stored) }, result: id ?? Object.keys(stored) } };
  };
  let list: ReturnType<typeof offices.useList>;
  let operations: ReturnType<typeof offices.useOperations>;
  const root = renderLists(() => {
    list = offices.useList();
    operations = offices.useOperations();
  });
  const names = () => list?.list.map(({ name }) => name);
  await expect.poll(names).toEqual([]);
  await list!.load();
  await expect.poll(names).toEqual(["Kyiv", "Lviv"]);
  // The update must resolve although its request threw; a rejection would end the test here.
  await operations!.update("b", { name: "Odesa" });
  await expect.poll(names).toEqual(["Kyiv", "Odesa"]);
  expect(await operations!.remove("a")).toBeTruthy();
  await expect.poll(names).toEqual(["Odesa"]);
  root.unmount();
});

test("a change by which the user loses access to the record succeeds, and removes it from the list", async () => {
  const articles = entityHooks<{ id: string; name: string }>(
    entityStore({ key: "articles", path: "/articles", entity: "knowledgeArticle" }),
  );
  const stored = { a: { id: "a", name: "Offices" }, b: { id: "b", name: "Pay" } };
  httpClient.send = async (config) => {
    // The response to the change has no record, only its id and `isHidden`. Other requests still
    // return both articles, so a reload could not be what removes "b" from the list.
    const data =
      config.method === "patch"
        ? { data: {}, result: "b", meta: { isHidden: true } }
        : { data: { knowledgeArticle: stored }, result: ["a", "b"] };
    return { config, status: 200, headers: {}, data };
  };
  let list: ReturnType<typeof articles.useList>;
  let operations: ReturnType<typeof articles.useOperations>;
  const root = renderLists(() => {
    list = articles.useList();
    operations = articles.useOperations();
  });
  const names = () => list?.list.map(({ name }) => name);
  await expect.poll(names).toEqual([]);
  await list!.load();
  await expect.poll(names).toEqual(["Offices", "Pay"]);
  // The result holds the record as it was known before, since the response brought none.
  expect(await operations!.update("b", { access: [] })).toMatchObject({ record: { name: "Pay" } });
  await expect.poll(names).toEqual(["Offices"]);
  root.unmount();
});

const jobs = entityHooks(entityStore({ key: "jobs", path: "/jobs", entity: "vacancy", relations: { item: ["locations"] } }));

test.each([
  ["come with the response to the change", ["savedRelations"], ["post"]],
  ["are loaded afterwards from servers that leave them out", [], ["post", "get"]],
])("relations of a saved record %s", async (_, capabilities, expected) => {
  updateCapabilities({ core: { capabilities } });
  const methods: string[] = [];
  httpClient.send = async (config) => {
    methods.push(config.method!);
    // Reading always includes the locations, whereas the response to the creation has them only
    // with the capability.
    const hasRelations = config.method === "get" || capabilities.length > 0;
    const vacancy = { id: "a", name: "Baker", ...(hasRelations && { locations: ["lviv"] }) };
    return { config, status: 200, headers: {}, data: { data: { vacancy: { a: vacancy } }, result: "a" } };
  };
  let operations: ReturnType<typeof jobs.useOperations>;
  const root = renderLists(() => void (operations = jobs.useOperations()));
  await expect.poll(() => operations).toBeTruthy();
  await operations!.create({ name: "Baker" });
  expect(operations!.get("a")).toMatchObject({ name: "Baker", locations: ["lviv"] });
  // Exact methods matter in both cases: a needless "get" fails the first, and a missing one the
  // second.
  expect(methods).toEqual(expected);
  root.unmount();
});
