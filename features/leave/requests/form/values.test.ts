import { expect, test } from "vitest";
import { emptyValues, onShownFields, toBody, type Values } from "./values.ts";

const chosen = { startDate: "2027-03-01", endDate: "2027-03-05", timeOffDate: "2027-03-10", value: "0.5" };

test.each<[string, Partial<Values>, object]>([
  ["whole days", { isPartial: false }, { startDate: "2027-03-01", endDate: "2027-03-05", value: null }],
  ["a part of a day", { isPartial: true }, { startDate: "2027-03-10", endDate: "2027-03-10", value: 0.5 }],
])("a request for %s names the days that its form shows", (_, kind, sent) => {
  expect(toBody({ ...emptyValues, ...chosen, ...kind })).toMatchObject(sent);
});

test.each([
  [false, "startDate"],
  [true, "timeOffDate"],
])("a day that is refused is marked where the form shows it (a part of a day: %s)", (isPartial, field) => {
  const failure = [{ code: 422, name: "validation", message: "", fields: { startDate: ["Taken"] } }];
  expect(onShownFields(failure, isPartial)).toMatchObject([{ code: 422, fields: { [field]: ["Taken"] } }]);
});
