/*
 * Checks how stored list queries and form values become request parameters. Most queries are
 * compared as text. Those with special characters are parsed again by `read`, which shows that the
 * values survive the round trip.
 */
import { expect, test } from "vitest";
import { DateTime } from "../dates/luxon.ts";
import { hasFilters, listParams, toFilterParams, toQueryString } from "./query.ts";

/** Parses a query like the service: splits by unencoded commas, then decodes each element. */
const read = (query: string) =>
  Object.fromEntries(
    query
      .replace("?", "")
      .split("&")
      .map((pair) => pair.split("="))
      .map(([name, value]) => [decodeURIComponent(name!), value!.split(",").map(decodeURIComponent)]),
  );

test.each([
  ["nothing", null, ""],
  ["a text", "page=1", ""],
  ["only empty properties", { search: "", orderBy: null, page: undefined, filters: {}, relations: [] }, ""],
  ["no filters", { filters: null, page: 0 }, "?page=0"],
  ["filters without values, except null and false", { filters: { tags: [], city: "", team: null, open: false } }, "?team=null&open=false"],
  ["filters between other parameters", { page: 1, filters: { ids: ["a", "b"] }, perPage: 25 }, "?page=1&ids=a,b&perPage=25"],
])("writes the query of %s", (_, query, text) => expect(toQueryString(query)).toBe(text));

test("empty filters, which other clients save too, do not count", () => {
  // Null counts as a filter, because it requests records without a value. An empty text or array
  // does not.
  const cases = [{}, { startDate: "", ids: [] }, { ids: ["1"] }, { parent: null }];
  expect(cases.map(hasFilters)).toEqual([false, false, true, true]);
});

test("special characters in values are encoded by both functions", () => {
  // The comma in "Smith, John" must be encoded, or `read` would split the name into two elements.
  const query = { search: "R&D = #1 +50%", "na me": ["Smith, John", "Їжак"] };
  const expected = { search: ["R&D = #1 +50%"], "na me": ["Smith, John", "Їжак"] };
  expect(read(toQueryString(query))).toEqual(expected);
});

test("a list requests its first page as page 1, and the direction in capitals", () => {
  const query = { page: 0, perPage: 25, search: "", filters: {}, orderBy: "updated_at", orderDir: "desc" } as const;
  expect(toQueryString(listParams(query))).toBe("?page=1&perPage=25&orderBy=updated_at&orderDir=DESC");
  // Without a page there is nothing to add 1 to, so it stays undefined and is omitted like the
  // empty direction.
  expect(toQueryString(listParams({ orderDir: "" }))).toBe("");
});

test("filter values become request parameters", () => {
  // In this zone, 00:30 on March 1 is still February 29 in UTC. The expected "2024-03-01" shows
  // that a `DateTime` keeps its own day, while a `Date` has its UTC day.
  const zone = "Pacific/Auckland";
  const values = {
    text: "kyiv",
    zero: 0,
    no: false,
    date: new Date("2024-02-29T23:30:00Z"),
    dateTime: DateTime.fromISO("2024-03-01T00:30", { zone }),
    people: [{ id: "1" }, { id: "2" }],
    tags: ["3"],
    empty: "",
    none: null,
    noPeople: [],
    tooEarly: new Date("1899-12-31"),
    tooLate: DateTime.utc(2100),
    invalidDate: new Date("?"),
    invalid: DateTime.invalid("mistyped"),
  };
  // Zero and false are values and are sent as text. The years 1899 and 2100 are just outside the
  // accepted range, and the year of an invalid date is NaN, which fails the range check.
  const params = { text: "kyiv", zero: "0", no: "false", date: "2024-02-29", dateTime: "2024-03-01" };
  expect(toFilterParams(values)).toEqual({ ...params, people: ["1", "2"], tags: ["3"] });
  expect(toFilterParams(values, { returnOptionType: "joinedArray" })).toEqual({ ...params, people: "1,2", tags: "3" });
});
