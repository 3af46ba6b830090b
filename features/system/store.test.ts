/*
 * Feeds hand-made actions of the two seeds requests to the reducer, without a network, and
 * compares the final status.
 */
import { expect, test } from "vitest";
import { checkSeeds, loadSeeds, systemStore, type SystemState } from "./store.ts";

const busy = checkSeeds.rejected(null, "1", undefined, [{ code: 503, name: "error", message: "" }]);
const lost = checkSeeds.rejected(null, "1", undefined, [{ code: 0, name: "error", message: "" }]);
const ready = checkSeeds.fulfilled({ success: true }, "1");
const started = loadSeeds.fulfilled({}, "1");

// For example, `started` sets "processing", so `lost` then gives "done"; alone, `lost` finds
// "unset" and gives "none".
test.each([
  ["the service is ready at once", "none", [ready]],
  ["the service is busy", "processing", [busy, busy]],
  ["the service is ready again", "done", [busy, busy, ready]],
  ["the connection is lost after the start", "done", [started, lost]],
  ["the connection is lost before the start", "none", [lost]],
])("if %s, the status of the demo data is %s", (_, status, actions) => {
  // Starting from undefined makes the reducer use its initial state.
  const state = actions.reduce((previous: SystemState | undefined, action) => systemStore.reducer(previous, action), undefined);
  expect(state?.seeds.status).toBe(status);
});
