/*
 * Checks that `toBody` turns shuffling off when the values say the question is open, and adds no
 * `shuffle` or `type` that was not given.
 */
import { expect, test } from "vitest";
import { toBody } from "./rules.ts";

test.each([
  ["a new open question has no options to shuffle", { type: "open", shuffle: true }, { type: "open", shuffle: false }],
  ["a question with options", { type: "variants", shuffle: true }, { type: "variants", shuffle: true }],
  ["only the switch of an existing question", { shuffle: true }, { shuffle: true }],
  ["only the type of an existing question", { type: "open" }, { type: "open" }],
])("sends %s", (_, values, body) => expect(toBody(values)).toEqual(body));
