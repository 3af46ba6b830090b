import { expect, test } from "vitest";
import { adaptRecords } from "./adaptRecords.ts";

test("rows that belong to a record are in their declared order, which can be descending, unless some of them are missing", () => {
  const records = {
    survey: { form: { id: "form", fields: ["second", "first"] }, other: { id: "other", fields: ["second", "missing", "first"] } },
    surveysField: { first: { id: "first", ordering: 0, options: ["low", "high"] }, second: { id: "second", ordering: 1 } },
    surveysOption: { low: { id: "low", ordering: 1 }, high: { id: "high", ordering: 2 } },
  };
  adaptRecords(records as never);
  expect(records.survey.form.fields).toEqual(["first", "second"]);
  expect(records.survey.other.fields).toEqual(["second", "missing", "first"]);
  expect(records.surveysField.first.options).toEqual(["high", "low"]);
});
