/*
 * Checks the order that `insertAfter` builds and its error, using strings as their own names.
 */
import { expect, test } from "vitest";
import { insertAfter } from "./placeAfter.ts";

const place = (...others: [after: string, one: string][]) => insertAfter(["face", "files", "note"], others, (name) => [name]).join(" ");

test("each stands behind the one that it names, whoever comes first", () => {
  // "fines" waits during the first pass, since "loans" is not in the list yet, and is placed in
  // the second.
  expect(place(["loans", "fines"], ["files", "loans"], ["note", "events"])).toBe("face files loans fines note events");
});

test("a name that nothing has is told with those that there are", () => {
  expect(() => place(["flies", "loans"], ["face", "tags"])).toThrow(
    '"loans" cannot be placed after "flies", which does not exist. Known names: face, tags, files, note',
  );
});
