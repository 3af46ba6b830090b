// Custom fields of the demo company.
import { field, fieldGroup, fieldOption, type FieldEntity, type FieldType } from "#common/records/field.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { usersFieldValues } from "./fields/values.ts";
import { fillUsers } from "./users.demo.ts";

type Entry = [name: string, type: FieldType, options?: string[]];

/**
 * The position in these lists decides the order on the page, because the numbers for `ordering`
 * are derived from it.
 */
const groups: { name: string; entity: "users" | "candidates"; note?: string; fields: Entry[] }[] = [
  {
    name: "Gifts and events",
    entity: "users",
    note: "Asked once a year, **before the summer party**.",
    fields: [
      ["T-shirt size", "radio-group", ["S", "M", "L", "XL"]],
      ["At the table", "check-group", ["Vegetarian", "No nuts", "No lactose", "No alcohol"]],
      ["Hobby", "text"],
    ],
  },
  {
    name: "Робоче місце",
    entity: "users",
    fields: [
      ["Ноутбук", "radio-group", ["MacBook Pro 14", "ThinkPad X1", "Власний"]],
      ["Що ще потрібно", "check-group", ["Другий монітор", "Стіл для роботи стоячи", "Навушники"]],
    ],
  },
  {
    name: "About the application",
    entity: "candidates",
    fields: [
      ["Notice period", "text"],
      ["Business trips", "radio-group", ["Gladly", "Now and then", "No"]],
      ["Heard of us", "check-group", ["From a colleague", "At a conference", "Job platform", "News"]],
    ],
  },
];
const hobbies = ["Climbing", "Шахи", "Sourdough bread", "Бандура", "Board games", "Велоподорожі"];

/** Fills the fields of employees. Returns a function for the values of candidates. */
export function* fillFields(demo: Demo) {
  const { store } = demo;
  // Groups and fields are displayed by descending `ordering`.
  for (const [groupIndex, { fields, ...group }] of groups.entries()) {
    // Counts down from the number of fields: three fields get 3, 2 and 1, so the first one listed
    // is displayed first.
    const rows = fields.map(([name, type, options = []], index) => {
      return { name, type, ordering: fields.length - index, options: options.map((label) => ({ label })) };
    });
    writeChange(store, fieldGroup, readChange(store, fieldGroup, { ...group, ordering: groups.length - groupIndex, fields: rows }));
  }
  /** Returns a function that creates the values of a person: one of the texts, one option of radio groups, and some of check groups. */
  function valuesFor(entity: FieldEntity, texts: string[]) {
    // Reads the stored fields, because their ids exist only after the groups were written. Call
    // this after the loop above.
    const entityFields = store.find(field, "groupId IN (SELECT id FROM fieldGroup WHERE entity = ?) ORDER BY name", entity);
    // Loaded once per entity, so that creating the values of a person needs no further queries.
    const options = new Map(entityFields.map(({ id }) => [id, store.find(fieldOption, "fieldId = ? ORDER BY ordering", id)]));
    return (personIndex: number) => {
      // Depends only on the indexes, so every run selects the same options. With four options,
      // person 6 gets the third of a radio group (6 % 4 = 2). In a check group, person 1 gets the
      // third (1 + 2 * 2 = 5), and person 2 gets none.
      const isSelected = (type: FieldType, optionIndex: number, count: number) =>
        type === "radio-group" ? optionIndex === personIndex % count : (personIndex + optionIndex * 2) % 5 === 0;
      return entityFields.map(({ id, type }) => {
        const fieldOptions = options.get(id)!;
        // Lists unselected options too, each with its state. A text field has no options and gets
        // an empty list.
        const states = fieldOptions.map((option, index) => ({
          optionId: option.id,
          selected: isSelected(type, index, fieldOptions.length),
        }));
        return { fieldId: id, value: texts[personIndex % texts.length], fieldValuesOptions: states };
      });
    };
  }
  const userValues = valuesFor("users", hobbies);
  // Skips the indexes 5, 11, 17 and so on, as well as the owner of the demo.
  for (const { id: userId, index } of demo.resultOf(fillUsers).values()) {
    // Some people have no values.
    if (index % 6 !== 5 && userId !== demo.owner?.id) usersFieldValues.write(store, userId, userValues(index));
    // Pauses after skipped people as well. The function for candidates is returned only when the
    // generator has been run to its end.
    yield;
  }
  return { fieldValuesFor: valuesFor("candidates", ["Two weeks", "Місяць", "Can begin at once"]) };
}
