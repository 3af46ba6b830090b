import { expect, test } from "vitest";
import { createAppStore } from "#core/state/createAppStore.ts";
import { count } from "./counts.ts";
import { analyse } from "./diagrams.ts";

test("a widget shows the data of its latest filters, in whatever order responses arrive", () => {
  const store = createAppStore([]);
  const widget = { id: "widget", path: "/users/widget" };
  const points = (value: number) => [{ name: "2027", value }];
  for (const request of ["old", "new"]) {
    store.dispatch(count.pending(request, widget));
    store.dispatch(analyse.pending(request, widget));
  }
  for (const [request, value] of [
    ["new", 2],
    ["old", 1],
  ] as const) {
    store.dispatch(count.fulfilled(value, request, widget));
    store.dispatch(analyse.fulfilled(points(value), request, widget));
  }
  const { dashboard } = store.getState() as unknown as { dashboard: Record<string, object> };
  expect(dashboard).toMatchObject({ counts: { widget: { total: 2 } }, diagrams: { widget: { points: points(2) } } });
});
