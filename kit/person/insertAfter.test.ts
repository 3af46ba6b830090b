/*
 * Checks the order in which `insertAfter` places elements, and its error for an unknown
 * predecessor.
 */
import { expect, test } from "vitest";
import { insertAfter } from "./insertAfter.ts";

const insert = (...others: [after: string, one: string][]) => insertAfter(["face", "files", "note"], others, (name) => [name]).join(" ");

test("each element is inserted after the one that it names, regardless of their order", () => {
  // "fines" comes first but has to wait: "loans" is inserted in the first pass, "fines" after it
  // in the second.
  expect(insert(["loans", "fines"], ["files", "loans"], ["note", "events"])).toBe("face files loans fines note events");
});

test("an unknown name throws an error that lists the existing names", () => {
  expect(() => insert(["flies", "loans"], ["face", "tags"])).toThrow(
    '"loans" cannot be placed after "flies", which does not exist. Known names: face, tags, files, note',
  );
});
