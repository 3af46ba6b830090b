/*
 * Checks that `applyExtensions` merges added properties into a record at run time, and that
 * `RecordOf` does the same for its type.
 */
import { expect, it } from "vitest";
import { day, declareRecord, extend, applyExtensions, link, links, text, type RecordOf } from "./record.ts";

const boat = declareRecord("boat", { name: text({ required: true }) }, { crew: links("sailor") });
const boatHarbours = extend(boat, { harbourId: link("harbour"), visited: links("harbour") });
const boatRace = extend(boat, { racedAt: day() });
/**
 * `RecordOf` finds added properties only through this interface, so `typed` below depends on both
 * entries.
 */
declare module "./record.ts" {
  interface Extensions {
    boatHarbours: typeof boatHarbours;
    boatRace: typeof boatRace;
  }
}

it("a record and its type have the properties added by features", () => {
  // The "sailor" extension is skipped because its kind differs, so `age` appears nowhere. The
  // others are split by type: `visited` joins the relations, `harbourId` and `racedAt` the fields.
  const { fields, relations } = applyExtensions(boat, [boatHarbours, extend({ kind: "sailor" }, { age: text() }), boatRace]);
  expect([Object.keys(fields), Object.keys(relations)]).toEqual([
    ["name", "harbourId", "racedAt"],
    ["crew", "visited"],
  ]);
  // Compiles only if the type has all these properties.
  const typed: Partial<RecordOf<typeof boat>> = { name: "Mriia", harbourId: null, visited: ["1"], racedAt: "2027-01-01" };
  expect(typed).toBeDefined();
});

it("a feature cannot add a property that the record already has", () => {
  // Names must be unique across fields and relations: the added `crew` is a field, the existing
  // one a relation.
  expect(() => applyExtensions(boat, [extend(boat, { crew: text() })])).toThrow("boat.crew is declared twice");
});
