// @vitest-environment jsdom
import type { ReactNode } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { expect, test } from "vitest";
import type { Records } from "#common/api.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { httpClient } from "../requests/http.ts";
import { requestUrl } from "../requests/HttpClient.ts";
import { createAppStore } from "../state/createAppStore.ts";
import { declarePublic } from "./publicRecords.ts";

const openings = declarePublic({ key: "openings", path: "/openings", record: vacancy, relations: ["locations"] });

test("a public record has exactly the properties of its latest public response", async () => {
  const responses: Record<string, object> = {};
  // Every response describes the same vacancy "a", so a later one can only differ in the
  // properties it carries.
  const setResponse = (path: string, result: string | string[], properties: object) =>
    (responses[path] = {
      data: {
        vacancy: { a: { id: "a", ...properties } },
        location: { k: { id: "k", name: "Kyiv" } },
        settings: { "main.name": { value: "Acme" } },
      },
      result,
      meta: { total: 1 },
    });
  // Responses are looked up by the URL after "/api", query included, so a list request with other
  // parameters would get no data.
  httpClient.send = async (config) => ({ config, status: 200, headers: {}, data: responses[requestUrl(config).split("/api")[1]!] });
  setResponse("/openings?page=1&perPage=10", ["a"], { name: "Baker", cashSalaryMin: 900, locations: ["k"] });
  setResponse("/openings/a", "a", { name: "Baker" });

  let list: (ReturnType<typeof openings.useList> & { company?: string }) | undefined;
  let one: ReturnType<typeof openings.useItem> | undefined;
  function List() {
    list = { ...openings.useList(), company: openings.useSettings()("main.name") };
    return null;
  }
  function One() {
    one = openings.useItem("a");
    return null;
  }
  const store = createAppStore();
  // The note stands only in the staff cache. If public hooks read that cache, it would show up in
  // the exact comparison of the list below.
  const cached = { vacancy: { a: { id: "a", name: "Baker", note: "Secret" } } } as unknown as Records;
  store.dispatch({ type: "staff/fulfilled", payload: { entities: cached }, meta: { requestStatus: "fulfilled", requestId: "1" } });
  const root = createRoot(document.createElement("div"));
  const renderPage = (page: ReactNode) => root.render(<Provider store={store}>{page}</Provider>);

  renderPage(<List />);
  // Loading starts in an effect after mounting, so the result has to be polled.
  await expect.poll(() => list).toMatchObject({ status: "success", total: 1, company: "Acme" });
  expect(list!.list).toEqual([{ id: "a", name: "Baker", cashSalaryMin: 900, locations: [{ id: "k", name: "Kyiv" }] }]);
  renderPage(<One />);
  // The list has already cached "a" with this name, so only the status proves that the item's own
  // response has arrived.
  await expect.poll(() => one).toMatchObject({ status: "success", item: { id: "a", name: "Baker" } });
  // The list stored 900 here. Records are replaced by id, not merged by property, so the shorter
  // response removes it.
  expect(one!.item).not.toHaveProperty("cashSalaryMin");
  // Public responses, including their location and settings, must leave the shared records
  // untouched.
  expect(store.getState().records).toEqual(cached);
  root.unmount();
});
