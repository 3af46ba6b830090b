/*
 * Sends responses through the reducer and checks the formatted name that a person ends up with.
 * The cases vary the order in which people and name settings arrive, which `stateAfter` applies
 * one by one to the initial state.
 */
import { expect, test } from "vitest";
import { recordsSlice, type RecordsState } from "./recordsSlice.ts";

const { reducer } = recordsSlice;
/**
 * `isFulfilled` matches by `requestStatus` and `requestId` in `meta`, so the action type can be
 * anything.
 */
const stateAfter = (...responses: object[]) =>
  responses.reduce<RecordsState>(
    (state, entities) =>
      reducer(state, { type: "any/fulfilled", payload: { entities }, meta: { requestStatus: "fulfilled", requestId: "1" } }),
    reducer(undefined, { type: "start" }),
  );

// Names have a double space where the middle name is missing.
const people = { 1: { id: "1", firstName: "Iryna", lastName: "Marchenko" } };
const setting = (key: string, value: string) => ({ settings: { [key]: { id: key, key, value } } });
const lastFirst = setting("users.formatName", "last.first.middle");

// In the last case, the formatter gets the cached person overlaid with the response: "Iryna" stays
// and "Koval" replaces "Marchenko".
test.each<[string, object[], string]>([
  ["in the default order before the company's settings are loaded", [{ user: people }], "Iryna  Marchenko"],
  ["by the settings of the same response", [{ user: people, ...lastFirst }], "Marchenko Iryna "],
  ["by settings that were loaded before", [lastFirst, { user: people }], "Marchenko Iryna "],
  ["by settings that are loaded later", [{ user: people }, lastFirst], "Marchenko Iryna "],
  [
    "independently of the format for candidates",
    [{ user: people }, setting("candidates.formatName", "last.first.middle")],
    "Iryna  Marchenko",
  ],
  ["with cached properties that a response lacks", [{ user: people }, { user: { 1: { id: "1", lastName: "Koval" } } }], "Iryna  Koval"],
])("people are named %s", (_, responses, name) => {
  expect(stateAfter(...responses).user!["1"]!.name).toBe(name);
});
