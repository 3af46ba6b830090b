/*
 * Tests the conversion between stored sections, form values and the request, and then the
 * validation of the form. The first tests share one pair of sections, of which the first has an id
 * and a figure with empty filters. The last test runs a table of values through schemaRules and
 * compares the paths of the issues, not their texts.
 */
import { safeParse } from "valibot";
import { expect, test } from "vitest";
import { schemaRules } from "./rules.ts";
import { newField, newSection, toBody, toSectionValues } from "./values.ts";

/**
 * The overrides come last, so they replace `details` or `options` as a whole instead of merging
 * into them.
 */
const field = (property: string, overrides: object = {}) => ({ ...newField, category: "users", property, ...overrides });

/**
 * Both filters are null in the form, yet they are sent differently: `skills` as [] and `survey` as
 * "", because a survey is a single record.
 */
const withSkills = { id: "b", ...field("withSkills", { details: { skills: null, survey: null } }) };
const sections = [
  { id: "a", name: "People", fields: [field("newUsersCount"), withSkills] },
  { name: "More", fields: [field("averageStaff")] },
];

test("sections and fields are sent with their position in the form", () => {
  // toMatchObject ignores additional keys but compares the length of arrays, so `{}` stands for an
  // item that must exist and whose content does not matter here.
  expect(toBody({ sections }, "text")).toMatchObject({
    sections: [
      { name: "People", ordering: 0, fields: [{ ordering: 0 }, { id: "b", ordering: 1 }] },
      { name: "More", ordering: 1 },
    ],
  });
});

test("an empty filter is sent as an empty list, or as an empty string if it selects a single record", () => {
  expect(toBody({ sections }, "text")).toMatchObject({
    sections: [{ fields: [{}, { details: { skills: [], survey: "" } }] }, {}],
  });
});

test("a diagram is sent with its first section only", () => {
  // The expected list has one item, so a second section in the result would fail the test.
  expect(toBody({ sections }, "diagram")).toMatchObject({ sections: [{ name: "People" }] });
});

test("unchanged sections are not sent", () => {
  // Without `sections`, toBody returns the other values as they are. toEqual makes sure that no
  // empty list is added, which would differ from leaving the sections unchanged.
  expect(toBody({ name: "Only this" }, "text")).toEqual({ name: "Only this" });
});

test("the form gets the sections in order, with their ids unless it is for a copy", () => {
  const storedSections = [
    { id: "2", name: null, ordering: 1, fields: [] },
    { id: "1", name: "First", ordering: 0, fields: [{ id: "f", ordering: 0, ...field("averageStaff") }] },
  ];
  // The cast allows a schema with nothing but its sections, the only part that toSectionValues
  // reads.
  const schema = { sections: storedSections } as never;
  const copy = toSectionValues(schema, { isCopy: true });
  // The stored order is 1, 0, so the result is reversed. toEqual also fails on a leftover `id` or
  // `ordering`, and the null name has to become "".
  expect(copy).toEqual([
    { name: "First", fields: [field("averageStaff")] },
    { name: "", fields: [] },
  ]);
  expect(toSectionValues(schema, { isCopy: false })[0]).toMatchObject({ id: "1", fields: [{ id: "f" }] });
});

/**
 * Valid apart from its missing sections, which each row of the table adds; a row can also replace
 * the name.
 */
const validSchema = { name: "People", entity: "User", period: "range", format: "text", description: null };
const sectionsWith = (...fields: object[]) => [{ name: "", fields }];
test.each<[string, object, string[]]>([
  ["a complete schema", { sections: sectionsWith(field("averageStaff")) }, []],
  ["a name of 190 letters between blanks", { name: ` ${"n".repeat(190)} `, sections: sectionsWith(field("averageStaff")) }, []],
  ["a name of 191 letters", { name: "n".repeat(191), sections: sectionsWith(field("averageStaff")) }, ["name"]],
  ["no section", { sections: [] }, ["sections"]],
  ["an empty field", { sections: [newSection] }, ["sections.0.fields.0.category", "sections.0.fields.0.property"]],
  [
    "a diagram without its time step",
    { sections: sectionsWith(field("retentionRateDiagram", { options: { xRange: "" } })) },
    ["sections.0.fields.0.options.xRange"],
  ],
])("the form validates %s", (_, values, expected) => {
  // safeParse leaves `issues` undefined for valid input, hence the default, which makes a valid
  // row compare as [].
  const { issues = [] } = safeParse(schemaRules, { ...validSchema, ...values });
  // Joins the keys of a path with dots, for example sections, 0, fields, 0, category to
  // "sections.0.fields.0.category". The order of the issues counts, too.
  expect(issues.map(({ path }) => path?.map(({ key }) => key).join("."))).toEqual(expected);
});
