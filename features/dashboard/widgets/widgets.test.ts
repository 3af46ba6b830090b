/*
 * Checks that an overtaken response cannot replace newer data, for counters and diagrams alike.
 * The mocked client holds back its responses, so the test decides their order, and it ignores the
 * abort signal, so outdated ones still arrive.
 */
import { expect, test, vi } from "vitest";
import { httpClient } from "#core/requests/http.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { loadCount } from "./counts.ts";
import { loadDiagram } from "./diagrams.ts";

test("a widget shows the data of its latest filters, in whatever order responses arrive", async () => {
  const points = (value: number) => [{ name: "2027", value }];
  const responses: (() => void)[] = [];
  vi.spyOn(httpClient, "request").mockImplementation((({ url, params }: { url: string; params: object }) => {
    // The status is the sole parameter in both requests, as "status" for the counter and
    // "filters[status]" for the diagram, so the first value identifies the request.
    const [status] = Object.values(params) as [number];
    const result = url.includes("count") ? status : { result: points(status) };
    return new Promise((resolve) => responses.push(() => resolve({ data: { data: {}, result } })));
  }) as never);
  const store = createAppStore([]);
  const widget = { id: "widget", path: "/users/widget" };
  const sent = [1, 2].flatMap((status) => {
    const filters = { status } as never;
    return [store.dispatch(loadCount({ ...widget, preview: filters })), store.dispatch(loadDiagram({ ...widget, preview: { filters } }))];
  });
  await vi.waitFor(() => expect(responses).toHaveLength(4));
  // Answers the requests with status 2 first and those with status 1 last, the order in which
  // stale data would win.
  for (const respond of responses.toReversed()) respond();
  await Promise.all(sent);
  const { dashboard } = store.getState() as unknown as { dashboard: Record<string, object> };
  expect(dashboard).toMatchObject({ counts: { widget: 2 }, diagrams: { widget: { points: points(2) } } });
});
