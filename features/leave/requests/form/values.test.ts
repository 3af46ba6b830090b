/*
 * Checks how the two kinds of request, for whole days and for a part of a day, are translated in
 * both directions: from form values to the request body, and from a server error back to the date
 * field that is visible.
 */
import { expect, test } from "vitest";
import { emptyValues, toVisibleFields, toBody, type Values } from "./values.ts";

/**
 * Fills the fields of both kinds, so each case also shows that the hidden ones are ignored: whole
 * days must send null although `value` is "0.5".
 */
const dates = { startDate: "2027-03-01", endDate: "2027-03-05", timeOffDate: "2027-03-10", value: "0.5" };

test.each<[string, Partial<Values>, object]>([
  ["whole days", { isPartial: false }, { startDate: "2027-03-01", endDate: "2027-03-05", value: null }],
  ["a part of a day", { isPartial: true }, { startDate: "2027-03-10", endDate: "2027-03-10", value: 0.5 }],
])("a request for %s contains the visible days", (_, kind, sent) => {
  expect(toBody({ ...emptyValues, ...dates, ...kind })).toMatchObject(sent);
});

test.each([
  ["whole days", false, "startDate"],
  ["a part of a day", true, "timeOffDate"],
])("the error of a rejected day is shown at the visible field: a request for %s", (_, isPartial, field) => {
  const failure = [{ code: 422, name: "validation", message: "", fields: { startDate: ["Taken"] } }];
  expect(toVisibleFields(failure, isPartial)).toMatchObject([{ code: 422, fields: { [field]: ["Taken"] } }]);
});
