/*
 * Drives `latestOnly` through an app store: two of three requests share a key, and the test
 * settles their promises by hand in a chosen order.
 */
import { expect, test } from "vitest";
import { createAppStore } from "../state/createAppStore.ts";
import { requestAction } from "./action.ts";
import { latestOnly } from "./latestOnly.ts";

test("a newer request with the same key aborts the previous one, but no others", async () => {
  const resolvers: Record<string, () => void> = {};
  const count = requestAction(
    "loans/count",
    ({ status }: { widget: string; status: string }) => new Promise<string>((resolve) => (resolvers[status] = () => resolve(status))),
  );
  const load = latestOnly(count, ({ widget }) => widget);
  const { dispatch } = createAppStore([]);
  const sent = [
    dispatch(load({ widget: "a", status: "open" })),
    dispatch(load({ widget: "b", status: "lost" })),
    dispatch(load({ widget: "a", status: "returned" })),
  ];
  // The overtaken "open" answers last, when its value could replace "returned".
  for (const status of ["returned", "lost", "open"]) resolvers[status]!();
  const results = await Promise.all(sent);
  // Results keep the order of dispatch, and an aborted action does not match `fulfilled`.
  expect(results.flatMap((action) => (count.fulfilled.match(action) ? [action.payload] : []))).toEqual(["lost", "returned"]);
});
