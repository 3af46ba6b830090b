/*
 * Checks the path of custom field values from the service's entries to a page, a form and back to
 * a payload. The fixtures build entries in which a field and its value lie side by side, and
 * `groupFieldValues` turns them into sorted groups. These groups feed `formatValue`,
 * `hasFieldValues` and `toFieldValuesForm`, whose result goes on to `toFieldValuesPayload`. One
 * test starts a step earlier, with separate record tables that `joinRecord` combines into entries.
 */
import { expect, it } from "vitest";
import type { FieldType } from "#common/records/field.ts";
import { fieldValueJoins } from "./joins.ts";
import { joinRecord } from "#core/records/join.ts";
import { groupFieldValues, hasFieldValues, formatValue, toFieldValuesForm, toFieldValuesPayload, type FieldValueEntry } from "./values.ts";

const times = { createdAt: "", updatedAt: "" };
/**
 * The group with the higher `ordering` is expected first, so "High" precedes "Low" in the results.
 */
const groups = {
  low: { id: "low", name: "Low", entity: "users", note: null, ordering: 1, ...times },
  high: { id: "high", name: "High", entity: "users", note: null, ordering: 2, ...times },
} as const;
/** `options` contains the `ordering` of each option by its label, which is also its id. */
const field = (group: keyof typeof groups, id: string, type: FieldType, ordering: number, options: Record<string, number> = {}) => ({
  id,
  groupId: group,
  group: groups[group],
  name: id,
  type,
  note: null,
  ordering,
  ...times,
  options: Object.entries(options).map(([label, optionOrdering]) => ({
    id: label,
    fieldId: id,
    label,
    ordering: optionOrdering,
    ...times,
  })),
});
/**
 * Marks all given options as selected. The id of a stored state differs from its `optionId`, so a
 * test notices if the two are mixed up.
 */
const selectedValue = (id: string, ...options: string[]) => ({
  id,
  value: null,
  valuesOptions: options.map((optionId) => ({ id: `state ${optionId}`, optionId, selected: true, ordering: 0 })),
});
/**
 * The entries are deliberately out of order and cover the edge cases: a selected option that its
 * field no longer has, a field without a value, and an entry without a field, which is skipped.
 */
const entries: FieldValueEntry[] = [
  { field: field("low", "Diet", "check-group", 1, { "No nuts": 1, Vegan: 0 }), value: selectedValue("V2", "No nuts", "deleted since") },
  { field: field("high", "Size", "radio-group", 1, { S: 0, M: 1 }), value: null },
  { field: field("low", "Hobby", "text", 2), value: { id: "V1", value: "Chess", valuesOptions: [] } },
  { field: null, value: null },
];

// Groups and fields are in descending order of `ordering`, options in ascending order.
it("groups values in the company's order, whatever the order of the response", () => {
  const shown = groupFieldValues(entries).map(({ name, fields }) => [
    name,
    ...fields.map((entry) => `${entry.name}: ${formatValue(entry)}`),
  ]);
  // Within "Low", Hobby with ordering 2 precedes Diet with 1. The option "deleted since" is
  // missing from the text because `formatValue` goes through the field's own options and not
  // through the stored ones.
  expect(shown).toEqual([
    ["High", "Size: "],
    ["Low", "Hobby: Chess", "Diet: No nuts"],
  ]);
});

it("joins a person's values, and joins them again only after one of their records has changed", () => {
  // Records refer to each other by id here: the person to fields and values, the field to its
  // group and options, and the value to the states of its options.
  const records = {
    user: {
      1: {
        id: "1",
        fieldsValues: [
          { field: "Size", value: "V" },
          { field: "Hobby", value: null },
        ],
      },
    },
    fieldGroup: groups,
    field: {
      Size: { ...field("low", "Size", "radio-group", 1), group: "low", options: ["S"] },
      Hobby: { ...field("low", "Hobby", "text", 2), group: "low" },
    },
    fieldOption: { S: { id: "S", label: "Small", ordering: 0 } },
    fieldValue: { V: { id: "V", value: null, valuesOptions: ["state"] } },
    fieldValueOption: { state: { id: "state", optionId: "S", selected: true } },
  };
  const read = (from: object) => joinRecord(from as never, "user", "1", fieldValueJoins) as { fieldsValues: FieldValueEntry[] };
  const person = read(records);
  // Hobby comes first with its ordering of 2 and is empty, as its value is null. Size follows with
  // the label of option S.
  expect(groupFieldValues(person.fieldsValues)[0]!.fields.map(formatValue)).toEqual(["", "Small"]);
  // `toBe` compares identity: a change to a table that the join does not read must return the same
  // object, not an equal copy.
  expect(read({ ...records, tag: {} })).toBe(person);
  // The option is several steps away from the person, yet its new label must lead to a new join.
  const renamed = read({ ...records, fieldOption: { S: { id: "S", label: "S", ordering: 0 } } });
  expect(groupFieldValues(renamed.fieldsValues)[0]!.fields.map(formatValue)).toEqual(["", "S"]);
});

it("sends all fields, with the ids of stored values", () => {
  const form = toFieldValuesForm(groupFieldValues(entries));
  const diet = form.flatMap(({ fields }) => fields).find(({ name }) => name === "Diet")!;
  // Vegan has no stored state, so it is sent without an `id`, while "No nuts" keeps the id of its
  // state.
  diet.fieldValuesOptions!.find(({ label }) => label === "Vegan")!.selected = true;
  // The round trip through JSON drops undefined ids, as a JSON request body would. Each `ordering`
  // is the option's position in the sorted list, and unselected options are sent as well.
  expect(JSON.parse(JSON.stringify(toFieldValuesPayload(form)))).toEqual([
    {
      fieldId: "Size",
      fieldValuesOptions: [
        { optionId: "S", selected: false, ordering: 0 },
        { optionId: "M", selected: false, ordering: 1 },
      ],
    },
    { fieldId: "Hobby", id: "V1", value: "Chess" },
    {
      fieldId: "Diet",
      id: "V2",
      fieldValuesOptions: [
        { optionId: "Vegan", selected: true, ordering: 0 },
        { id: "state No nuts", optionId: "No nuts", selected: true, ordering: 1 },
      ],
    },
  ]);
});

it("returns empty values for a new person", () => {
  // A company's group contains its fields directly, so the joined `group` is taken out of the
  // field.
  const { group: _group, ...hobby } = field("high", "Hobby", "text", 1);
  // A group whose `fields` are null stays in the form with an empty list, and a text field without
  // a stored value starts as an empty string.
  expect(
    toFieldValuesForm([
      { ...groups.low, fields: null },
      { ...groups.high, fields: [hobby] },
    ]),
  ).toEqual([
    { id: "high", name: "High", ordering: 2, fields: [{ fieldId: "Hobby", name: "Hobby", type: "text", ordering: 1, value: "" }] },
    { id: "low", name: "Low", ordering: 1, fields: [] },
  ]);
});

const textField = field("low", "Hobby", "text", 1);
const choiceField = field("low", "Size", "radio-group", 1, { S: 0 });

// The last row has no entries, so `groupFieldValues` receives undefined and returns an empty list.
// An empty text counts as no value because `formatValue` returns an empty string for it.
it.each<[title: string, hasValues: boolean, entries?: FieldValueEntry[]]>([
  ["a text", true, [{ field: textField, value: { id: "V", value: "Chess", valuesOptions: [] } }]],
  ["an empty text", false, [{ field: textField, value: { id: "V", value: "", valuesOptions: [] } }]],
  ["a selected option", true, [{ field: choiceField, value: selectedValue("V", "S") }]],
  ["no selected option", false, [{ field: choiceField, value: selectedValue("V") }]],
  ["no fields", false],
])("a person with %s has values: %s", (_, expected, fieldValues) => expect(hasFieldValues(groupFieldValues(fieldValues))).toBe(expected));
