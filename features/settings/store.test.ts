import { expect, test } from "vitest";
import { clear } from "#core/state/coreSlice.ts";
import { settingsStore } from "./store.ts";

const { reducer } = settingsStore;
/** A reply to any feature's request may bring settings. */
const bring = (values: Record<string, string>) => ({
  type: "users/list/fulfilled",
  meta: { requestId: "1", requestStatus: "fulfilled" },
  payload: { entities: { settings: Object.fromEntries(Object.entries(values).map(([key, value]) => [key, { key, value }])) } },
});
const start = reducer(undefined, { type: "start" });

test("settings of any reply replace the known ones", () => {
  const known = reducer(start, bring({ "main.name": "Acme", "main.timezone": "Europe/Kyiv" }));
  expect(reducer(known, bring({ "users.formatName": "last.first.middle" })).entity).toEqual({ "users.formatName": "last.first.middle" });
});

test.each([
  [{ "main.name": "Acme", "main.timezone": "Europe/Kyiv" }, { "main.name": "Acme" }],
  [{ "main.timezone": "Europe/Kyiv" }, {}],
])("of %o signing out leaves %o", (known, left) => expect(reducer(reducer(start, bring(known)), clear()).entity).toEqual(left));
