import { expect, test } from "vitest";
import { checkSeeds, loadSeeds, systemStore, type SystemState } from "./store.ts";

const busy = checkSeeds.rejected(null, "1", undefined, [{ code: 503, name: "error", message: "" }]);
const lost = checkSeeds.rejected(null, "1", undefined, [{ code: 0, name: "error", message: "" }]);
const ready = checkSeeds.fulfilled({ success: true }, "1");
const begun = loadSeeds.fulfilled({}, "1");

test.each([
  [[ready], "none"],
  [[busy, busy], "processing"],
  [[busy, busy, ready], "done"],
  [[begun, lost], "done"],
  [[lost], "none"],
])("answers %#: the work on demo data is %s", (answers, status) => {
  const state = answers.reduce((held: SystemState | undefined, answer) => systemStore.reducer(held, answer), undefined);
  expect(state?.seeds.status).toBe(status);
});
