/*
 * Pins how initials and colours follow from a name: blank or missing names give no initials, and
 * word order leaves the colour unchanged.
 */
import { expect, test } from "vitest";
import { hueOf, initialsOf } from "./initials.ts";

test.each([
  ["Anna Maria Lopez", "AM"],
  ["  anna   and maria ", "aa"],
  ["Марко", "М"],
  ["   ", ""],
  [undefined, ""],
])("the initials of '%s' are '%s'", (name, initials) => expect(initialsOf(name)).toBe(initials));

test("a person's colour does not depend on the order of the names", () =>
  expect(hueOf("Iryna  Marchenko")).toBe(hueOf("Marchenko Iryna ")));
