/*
 * Checks how the fields of application blocks are arranged, with the rows written as one string in
 * which ` / ` separates them.
 */
import { expect, test } from "vitest";
import { applicationRows } from "./applicationRows.ts";

/** Creates fields from their names. Those with "-" are hidden. */
const fields = (names: string) => names.split(" ").map((name) => ({ name: name.replace("-", ""), visible: !name.startsWith("-") }));
/**
 * Besides the order, the cases cover the limit for splitting: four fields after the names make two
 * rows, three stay in one. A block whose only field is hidden has no rows, which joins to an empty
 * string.
 */
const cases = [
  [
    "main_info",
    "firstName lastName -middleName gender birthDate email phoneNumber",
    "firstName lastName / gender birthDate / email phoneNumber",
  ],
  ["main_info", "gender firstName lastName birthDate email", "firstName lastName / gender birthDate email"],
  ["address", "country address city", "country city / address"],
  ["education", "degree university studyPeriod", "university degree / studyPeriod"],
  ["languages", "uk -en de fr", "uk de / fr"],
  ["salary_expectations", "-salaryExpectations", ""],
] as const;

test.each(cases)("in the block %s, the fields %s are arranged in the rows %s", (type, names, rows) => {
  const arranged = applicationRows(type, fields(names));
  expect(arranged.map((row) => row.map(({ name }) => name).join(" ")).join(" / ")).toBe(rows);
});
