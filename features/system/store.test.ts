import { expect, test } from "vitest";
import { checkSeeds, loadSeeds, systemStore, type SystemState } from "./store.ts";

const busy = checkSeeds.rejected(null, "1", undefined, [{ code: 503, name: "error", message: "" }]);
const lost = checkSeeds.rejected(null, "1", undefined, [{ code: 0, name: "error", message: "" }]);
const ready = checkSeeds.fulfilled({ success: true }, "1");
const started = loadSeeds.fulfilled({}, "1");

test.each([
  [[ready], "none"],
  [[busy, busy], "processing"],
  [[busy, busy, ready], "done"],
  [[started, lost], "done"],
  [[lost], "none"],
])("responses %#: the status of the demo data is %s", (actions, status) => {
  const state = actions.reduce((previous: SystemState | undefined, action) => systemStore.reducer(previous, action), undefined);
  expect(state?.seeds.status).toBe(status);
});
