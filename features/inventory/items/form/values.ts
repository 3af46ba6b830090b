import type { Id } from "#common/api.ts";
import { inventoryFieldKinds, joinPeriod, splitPeriod, type InventoryFieldType } from "#common/inventoryFields.ts";
import { inventory, type InventoryOptionEntityType } from "#common/records/inventory.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toAttachments, type AttachedFile } from "#features/files/public.ts";
import { toDay } from "#kit/form/day.ts";
import { withFormRules, type FormError } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { blocksOf } from "../../blocks.ts";
import { selectedOptions, toFormValues, type Held } from "../held.ts";
import type { InventoryEntry, InventoryTypeEntry } from "../../store.ts";

/** The value of a field, of a group with one selectable option, or of a checkbox option. */
export type ItemValue = {
  type: InventoryFieldType | "radio_group" | "option";
  /** A text, an amount, or the first day. */
  value: DateValue;
  endDate: DateValue;
  selectedOption: Id | "";
  isTicked: boolean;
};

/** By the id of the field, the block or the option. */
export type ItemValues = Record<Id, ItemValue>;
export type InventoryFormValues = Record<string, unknown> & { typeId: Id | null; fields: ItemValues; files: AttachedFile[] };

const nothing = { value: null, endDate: null, selectedOption: "", isTicked: false } as const;

/** Returns the form values of an item, which are empty for a new one. */
export function buildInventoryValues(type?: InventoryTypeEntry | null, held?: Held): ItemValues {
  const { textOf, isChosen } = toFormValues(held);
  const chosenOf = (options: { id: Id }[]) => options.find(({ id }) => isChosen(id))?.id ?? "";

  const values = blocksOf(type).flatMap((block): [Id, ItemValue][] => {
    const { id, options, fields } = block;
    if (block.type === "checkbox_group")
      return options.map((option) => [option.id, { ...nothing, type: "option", isTicked: isChosen(option.id) }]);
    if (block.type === "radio_group") return [[id, { ...nothing, type: block.type, selectedOption: chosenOf(options) }]];
    return fields.map((field) => {
      const text = textOf(field.id);
      const [start, end] = field.type === "PERIOD" ? splitPeriod(text) : [text];
      const selectedOption = selectedOptions(field, isChosen)[0]?.id ?? "";
      return [field.id, { ...nothing, type: field.type, value: start || null, endDate: end || null, selectedOption }];
    });
  });
  return Object.fromEntries(values);
}

export const emptyRows = { fields: {} as ItemValues, files: [] as AttachedFile[] };
export const rowsOf = (item: InventoryEntry) => ({ fields: buildInventoryValues(item.type, item), files: item.files ?? [] });

/** Converts a date for storage. An incomplete date is sent as text, since it would otherwise count as empty. */
const dayOf = (value: DateValue) => value && (toDay(value) ?? String(value));

function toText({ type, value, endDate }: ItemValue) {
  if (type === "PERIOD") return value ? joinPeriod(dayOf(value)!.toString(), String(dayOf(endDate) ?? "")) : null;
  return type === "DATE" ? dayOf(value) : value;
}

type Option = [Id, InventoryOptionEntityType];

/** Returns the state of each option. Selected ones are included even if the type is not loaded yet. */
function optionsOf(fields: ItemValues, type?: InventoryTypeEntry | null) {
  const chosen = Object.entries(fields).flatMap(([id, row]): Option[] => {
    if (row.isTicked) return [[id, "block_options"]];
    return row.selectedOption ? [[row.selectedOption, row.type === "radio_group" ? "block_options" : "field_options"]] : [];
  });
  const offered = blocksOf(type).flatMap((block) => [
    ...block.options.map(({ id }): Option => [id, "block_options"]),
    ...block.fields.flatMap(({ options }) => options.map(({ id }): Option => [id, "field_options"])),
  ]);
  const ids = new Set(chosen.map(([id]) => id));
  return [...new Map([...offered, ...chosen])].map(([entityId, entityType]) => ({ entityId, selected: ids.has(entityId), entityType }));
}

/** Converts form values to a request. */
export function toInventoryBody({ fields, files, typeId, ...values }: Partial<InventoryFormValues>, type?: InventoryTypeEntry | null) {
  const texts = Object.entries(fields ?? {}).filter(([, row]) => row.type in inventoryFieldKinds);
  return {
    ...values,
    ...(typeId && { inventoryTypeId: typeId }),
    ...(fields && { options: optionsOf(fields, type), fields: texts.map(([fieldId, row]) => ({ fieldId, value: toText(row) })) }),
    ...(files && { files: toAttachments(files) }),
  };
}

const texts = "inventory:components.forms.validation";

function faultsOf([id, row]: [Id, ItemValue]): FormError[] {
  const path = (property: "value" | "endDate") => `fields.${id}.${property}`;
  const read = (value: unknown, type: InventoryFieldType = "DATE") => inventoryFieldKinds[type].read(value).fault?.message;
  switch (row.type) {
    case "TEXT":
      return [[path("value"), `${texts}.name.max`, read(row.value, "TEXT")]];
    case "PRICE": {
      const fault = read(row.value, "PRICE");
      return [[path("value"), `${texts}.price.${fault === "atLeast" ? "min" : "invalid"}`, fault]];
    }
    case "DATE":
      return [[path("value"), `${texts}.date.invalid`, read(dayOf(row.value))]];
    case "PERIOD": {
      const [start, end] = [dayOf(row.value), dayOf(row.endDate)];
      const [noStart, noEnd] = [read(start), read(end)];
      const isTurned = !noStart && !noEnd && start && end && start > end;
      return [
        [path("value"), `${texts}.date.invalid`, noStart],
        [path("endDate"), `${texts}.date.invalid`, noEnd],
        [path("value"), `${texts}.period.mustBeLess`, isTurned],
        [path("endDate"), `${texts}.period.mustBeGreater`, isTurned],
      ];
    }
    default:
      return [];
  }
}

/** Validation of the whole form. */
export const itemSchema = withFormRules<InventoryFormValues>(recordSchema(inventory, "inventory"), ({ fields }) =>
  Object.entries(fields ?? {}).flatMap(faultsOf),
);
