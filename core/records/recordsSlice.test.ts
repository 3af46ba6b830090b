import { expect, test } from "vitest";
import { recordsSlice, type RecordsState } from "./recordsSlice.ts";

const { reducer } = recordsSlice;
const after = (...replies: object[]) =>
  replies.reduce<RecordsState>(
    (state, entities) =>
      reducer(state, { type: "any/fulfilled", payload: { entities }, meta: { requestStatus: "fulfilled", requestId: "1" } }),
    reducer(undefined, { type: "start" }),
  );

const people = { 1: { id: "1", firstName: "Iryna", lastName: "Marchenko" } };
const written = (key: string, value: string) => ({ settings: { [key]: { id: key, key, value } } });
const lastFirst = written("users.formatName", "last.first.middle");

test.each<[string, object[], string]>([
  ["before the company's settings are known", [{ user: people }], "Iryna  Marchenko"],
  ["by the settings of the same reply", [{ user: people, ...lastFirst }], "Marchenko Iryna "],
  ["by settings that came before", [lastFirst, { user: people }], "Marchenko Iryna "],
  ["by settings that come after", [{ user: people }, lastFirst], "Marchenko Iryna "],
  [
    "whatever the candidates' names look like",
    [{ user: people }, written("candidates.formatName", "last.first.middle")],
    "Iryna  Marchenko",
  ],
  ["of what is known, when a reply names only a part", [{ user: people }, { user: { 1: { id: "1", lastName: "Koval" } } }], "Iryna  Koval"],
])("people are named %s", (_, replies, name) => {
  expect(after(...replies).user!["1"]!.name).toBe(name);
});
