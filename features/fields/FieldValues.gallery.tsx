/*
 * Shows custom fields in the gallery with sample data, as an open form, a form with collapsed
 * cards and a read-only view. The three examples share one set of groups: the forms convert it to
 * form values first, while the view takes it as it is.
 */
import type { FieldType } from "#common/records/field.ts";
import { CardStack } from "#kit/card/CardStack.tsx";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { FieldGroupsValuesField, FieldValuesViewBox, groupFieldValues, toFieldValuesForm } from "./public.ts";
import type { FieldValueEntry } from "./values.ts";

/**
 * Shared by the sample fields, their groups and their options.
 */
const times = { createdAt: "", updatedAt: "" };
/** `content` is a text, or the positions of the selected options. */
const entry = (groupId: string, name: string, type: FieldType, labels: string[], content?: string | number[]): FieldValueEntry => ({
  field: {
    id: name,
    groupId,
    name,
    type,
    note: null,
    ordering: 0,
    ...times,
    group: { id: groupId, name: groupId, entity: "users", note: null, ordering: 0, ...times },
    options: labels.map((label, ordering) => ({ id: label, fieldId: name, label, ordering, ...times })),
  },
  value: content
    ? {
        id: `value of ${name}`,
        value: typeof content === "string" ? content : null,
        valuesOptions: labels.map((optionId, ordering) => ({
          id: `state of ${optionId}`,
          optionId,
          ordering,
          selected: Array.isArray(content) && content.includes(ordering),
        })),
      }
    : null,
});

/**
 * Entries with the same first argument form one group. `[1]` selects "M", and `[0, 2]` selects
 * "Vegetarian" and "No lactose". The last two entries have no content, so their `value` is null,
 * as for a person who has not filled them in. Names and labels also serve as ids here, so they
 * must stay unique.
 */
const groups = groupFieldValues([
  entry("Gifts and events", "T-shirt size", "radio-group", ["S", "M", "L", "XL"], [1]),
  entry("Gifts and events", "At the table", "check-group", ["Vegetarian", "No nuts", "No lactose"], [0, 2]),
  entry(
    "Gifts and events",
    "Hobby",
    "text",
    [],
    "Board games that take a whole weekend and at least five friends who know all of the rules by heart",
  ),
  entry("Робоче місце", "Ноутбук", "radio-group", ["MacBook Pro 14", "ThinkPad X1", "Власний"]),
  entry("Робоче місце", "Інвентарний номер", "text", []),
]);

/**
 * One flag makes the cards collapsible and also collapses them at first.
 */
const Form = ({ isClosed = false }) => (
  <GalleryForm defaultValues={{ fieldGroups: toFieldValuesForm(groups) }}>
    <CardStack className="min-w-0 md:col-span-full">
      <FieldGroupsValuesField markDirty collapsible={isClosed} collapseStartState={isClosed} />
    </CardStack>
  </GalleryForm>
);
const Closed = () => <Form isClosed />;
const Page = () => <FieldValuesViewBox fieldGroups={groups} />;

export default gallery("Custom fields of people", { Form, Closed, Page });
