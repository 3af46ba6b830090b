import type { Id } from "#common/api.ts";
import { inventoryFieldKinds, joinPeriod, splitPeriod, type InventoryFieldType } from "#common/inventoryFields.ts";
import { inventory, type InventoryOptionEntityType } from "#common/records/inventory.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toAttachments, type AttachedFile } from "#features/files/public.ts";
import { toDay } from "#kit/form/day.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { blocksOf } from "../../blocks.ts";
import { selectedOptions, readStoredValues, type StoredValues } from "../storedValues.ts";
import type { InventoryEntry, InventoryTypeEntry } from "../../store.ts";

/** The value of a field, of a group with one selectable option, or of a checkbox option. @internal */
export type ItemValue = {
  type: InventoryFieldType | "radio_group" | "option";
  /** A text, an amount, or the first day. */
  value: DateValue;
  endDate: DateValue;
  selectedOption: Id | "";
  isTicked: boolean;
};

/** Values by the id of their field, block or option. */
export type ItemValues = Record<Id, ItemValue>;
export type InventoryFormValues = Record<string, unknown> & { typeId: Id | null; fields: ItemValues; files: AttachedFile[] };

const emptyValue = { value: null, endDate: null, selectedOption: "", isTicked: false } as const;

/** Returns the form values for an item of a type. Without stored values, they are empty. */
export function buildInventoryValues(type?: InventoryTypeEntry | null, stored?: StoredValues): ItemValues {
  const { textOf, isSelected } = readStoredValues(stored);
  const selectedIdOf = (options: { id: Id }[]) => options.find(({ id }) => isSelected(id))?.id ?? "";

  const values = blocksOf(type).flatMap((block): [Id, ItemValue][] => {
    const { id, options, fields } = block;
    if (block.type === "checkbox_group")
      return options.map((option) => [option.id, { ...emptyValue, type: "option", isTicked: isSelected(option.id) }]);
    if (block.type === "radio_group") return [[id, { ...emptyValue, type: block.type, selectedOption: selectedIdOf(options) }]];
    return fields.map((field) => {
      const text = textOf(field.id);
      const [start, end] = field.type === "PERIOD" ? splitPeriod(text) : [text];
      const selectedOption = selectedOptions(field, isSelected)[0]?.id ?? "";
      return [field.id, { ...emptyValue, type: field.type, value: start || null, endDate: end || null, selectedOption }];
    });
  });
  return Object.fromEntries(values);
}

export const emptyRows = { fields: {} as ItemValues, files: [] as AttachedFile[] };
export const rowsOf = (item: InventoryEntry) => ({ fields: buildInventoryValues(item.type, item), files: item.files ?? [] });

/** Converts a date for storage. An incomplete date is sent as text, since it would otherwise count as empty. */
const dayOf = (value: DateValue) => value && (toDay(value) ?? String(value));

function toText({ type, value, endDate }: ItemValue) {
  if (type === "DATE") return dayOf(value);
  if (type !== "PERIOD") return value;
  return value ? joinPeriod(String(dayOf(value)), String(dayOf(endDate) ?? "")) : null;
}

const withStoredId = (id?: Id) => (id ? { id } : {});

type Option = [Id, InventoryOptionEntityType];

/** The item's type and, unless the item is new, its stored values, whose ids the request repeats. */
export type BodySource = { type: InventoryTypeEntry | null | undefined; stored?: StoredValues | undefined };

/** Returns all options of the type, each with whether it is selected. While the type is not loaded, returns only the selected ones. */
function optionsOf(fields: ItemValues, { type, stored }: BodySource) {
  const selected = Object.entries(fields).flatMap(([id, row]): Option[] => {
    if (row.isTicked) return [[id, "block_options"]];
    return row.selectedOption ? [[row.selectedOption, row.type === "radio_group" ? "block_options" : "field_options"]] : [];
  });
  const available = blocksOf(type).flatMap((block) => [
    ...block.options.map(({ id }): Option => [id, "block_options"]),
    ...block.fields.flatMap(({ options }) => options.map(({ id }): Option => [id, "field_options"])),
  ]);
  const selectedIds = new Set(selected.map(([id]) => id));
  const typesById = new Map([...available, ...selected]);
  const storedIds = new Map(stored?.valueOptions?.map(({ id, entityId }) => [entityId, id]));
  return [...typesById].map(([entityId, entityType]) => ({
    ...withStoredId(storedIds.get(entityId)),
    entityId,
    selected: selectedIds.has(entityId),
    entityType,
  }));
}

function fieldsOf(fields: ItemValues, { stored }: BodySource) {
  const storedIds = new Map(stored?.fieldValues?.map(({ id, inventoryTypeBlockFieldId }) => [inventoryTypeBlockFieldId, id]));
  return Object.entries(fields)
    .filter(([, row]) => row.type in inventoryFieldKinds)
    .map(([fieldId, row]) => ({ ...withStoredId(storedIds.get(fieldId)), fieldId, value: toText(row) }));
}

/** Converts form values to a request. */
export const toInventoryBody = ({ fields, files, typeId, ...values }: Partial<InventoryFormValues>, source: BodySource) => ({
  ...values,
  ...(typeId && { inventoryTypeId: typeId }),
  ...(fields && { options: optionsOf(fields, source), fields: fieldsOf(fields, source) }),
  ...(files && { files: toAttachments(files) }),
});

const errorTexts = "inventory:components.forms.validation";

function errorsOf([id, row]: [Id, ItemValue]): FormError[] {
  const path = (property: "value" | "endDate") => `fields.${id}.${property}`;
  const validate = (value: unknown, type: InventoryFieldType = "DATE") => inventoryFieldKinds[type].read(value).error?.message;
  switch (row.type) {
    case "TEXT":
      return [[path("value"), `${errorTexts}.name.max`, validate(row.value, "TEXT")]];
    case "PRICE": {
      const error = validate(row.value, "PRICE");
      return [[path("value"), `${errorTexts}.price.${error === "atLeast" ? "min" : "invalid"}`, error]];
    }
    case "DATE":
      return [[path("value"), `${errorTexts}.date.invalid`, validate(dayOf(row.value))]];
    case "PERIOD": {
      const [start, end] = [dayOf(row.value), dayOf(row.endDate)];
      const [startError, endError] = [validate(start), validate(end)];
      const hasBothDays = start && end && !startError && !endError;
      const isReversed = hasBothDays && start > end;
      return [
        // a period is stored by its start, so an end alone would be lost
        [path("value"), `${errorTexts}.date.invalid`, startError ?? (!start && !!end)],
        [path("endDate"), `${errorTexts}.date.invalid`, endError],
        [path("value"), `${errorTexts}.period.mustBeLess`, isReversed],
        [path("endDate"), `${errorTexts}.period.mustBeGreater`, isReversed],
      ];
    }
    default:
      return [];
  }
}

export const itemSchema = withFormRules<InventoryFormValues>(recordSchema(inventory, "inventory"), ({ fields }) =>
  Object.entries(fields ?? {}).flatMap(errorsOf),
);
