// @vitest-environment jsdom
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { expect, test } from "vitest";
import { vacancy } from "#common/records/vacancy.ts";
import { httpClient } from "../requests/http.ts";
import { addressOfRequest } from "../requests/HttpClient.ts";
import { createAppStore } from "../state/createAppStore.ts";
import { declareList } from "./lists.ts";

const useOpenings = declareList({ key: "openings", path: "/openings", record: vacancy, paged: true, waits: false });

test("a list that grows asks once for all that shows, and goes on to follow a search", async () => {
  const asked: string[] = [];
  httpClient.send = async (config) => {
    const { searchParams } = new URL(addressOfRequest(config), "http://localhost");
    asked.push(`${searchParams.get("perPage")} ${searchParams.get("search") ?? ""}`);
    const result = Array.from({ length: Number(searchParams.get("perPage")) }, (_, number) => String(number));
    return { config, status: 200, headers: {}, data: { data: {}, result, meta: { total: 60 } } };
  };
  let list: ReturnType<typeof useOpenings>;
  function List() {
    list = useOpenings({ autoload: true });
    return null;
  }
  const root = createRoot(document.createElement("div"));
  root.render(
    <Provider store={createAppStore()}>
      <List />
    </Provider>,
  );
  const holds = (count: number) => expect.poll(() => list).toMatchObject({ status: "success", ids: { length: count }, hasMore: true });
  await holds(25);
  void list!.loadMore();
  await holds(50);
  list!.updateSearch("baker");
  await expect.poll(() => asked).toEqual(["25 ", "50 ", "50 baker"]);
  root.unmount();
});
