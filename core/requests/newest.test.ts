/*
 * Drives `newest` through an app store with two requests for widget "a" and one for "b", whose
 * promises the test settles by hand.
 */
import { expect, test } from "vitest";
import { createAppStore } from "../state/createAppStore.ts";
import { requestAction } from "./action.ts";
import { newest } from "./newest.ts";

test("an answer that a newer request has overtaken counts for nothing, and what is asked for beside it goes on", async () => {
  const answers: Record<string, () => void> = {};
  const count = requestAction(
    "loans/count",
    ({ status }: { widget: string; status: string }) => new Promise<string>((resolve) => (answers[status] = () => resolve(status))),
  );
  const load = newest(count, ({ widget }) => widget);
  const { dispatch } = createAppStore([]);
  const sent = [
    dispatch(load({ widget: "a", status: "open" })),
    dispatch(load({ widget: "b", status: "lost" })),
    dispatch(load({ widget: "a", status: "returned" })),
  ];
  // Answers arrive in another order than the requests: "open", sent first, comes last.
  for (const status of ["returned", "lost", "open"]) answers[status]!();
  const ended = await Promise.all(sent);
  // Only fulfilled actions pass, in the order of dispatch. "open" must be missing although its
  // promise was resolved.
  expect(ended.flatMap((action) => (count.fulfilled.match(action) ? [action.payload] : []))).toEqual(["lost", "returned"]);
});
