import type { Id } from "#common/api.ts";
import { inventoryFieldKinds, joinPeriod, splitPeriod, type InventoryFieldType } from "#common/inventoryFields.ts";
import { inventory } from "#common/records/inventory.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toAttachments, type AttachedFile } from "#features/files/public.ts";
import { toDay } from "#kit/form/day.ts";
import { withJointRules, type JointFault } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { blocksOf } from "../../blocks.ts";
import type { InventoryEntry, InventoryTypeEntry } from "../../store.ts";

/** What an item holds in a field, in a group of which one option can be chosen, or of an option that can be ticked. */
export type ItemValue = {
  /** That of the field, of the block, or of the option. */
  id: Id;
  type: InventoryFieldType | "radio_group" | "option";
  /** A text, an amount, or the first day. */
  value: DateValue;
  endDate: DateValue;
  selectedOption: Id | "";
  isTicked: boolean;
};

export type InventoryFormValues = Record<string, unknown> & { typeId: Id | null; fields: ItemValue[]; files: AttachedFile[] };

type Held = Pick<InventoryEntry, "fieldValues" | "valueOptions">;
const nothing = { value: null, endDate: null, selectedOption: "", isTicked: false } as const;

/** What an item of a type holds, one value after the other as the form shows them; a new one holds nothing yet. */
export function buildInventoryValues(type?: InventoryTypeEntry | null, { fieldValues, valueOptions }: Held = {}): ItemValue[] {
  const texts = new Map(fieldValues?.map(({ inventoryTypeBlockFieldId, value }) => [inventoryTypeBlockFieldId, value]));
  const chosen = new Set(valueOptions?.filter(({ selected }) => selected).map(({ entityId }) => entityId));
  const chosenOf = (options: { id: Id }[]) => options.find(({ id }) => chosen.has(id))?.id ?? "";

  return blocksOf(type).flatMap((block): ItemValue[] => {
    const { id, options, fields } = block;
    if (block.type === "checkbox_group")
      return options.map((option) => ({ ...nothing, id: option.id, type: "option", isTicked: chosen.has(option.id) }));
    if (block.type === "radio_group") return [{ ...nothing, id, type: block.type, selectedOption: chosenOf(options) }];
    return fields.map((field) => {
      const [start, end] = field.type === "PERIOD" ? splitPeriod(texts.get(field.id)) : [texts.get(field.id)];
      const [only, ...others] = field.options;
      return {
        ...nothing,
        id: field.id,
        type: field.type,
        value: start || null,
        endDate: end || null,
        selectedOption: only && !others.length ? only.id : chosenOf(field.options),
      };
    });
  });
}

export const emptyRows = { fields: [] as ItemValue[], files: [] as AttachedFile[] };
export const rowsOf = (item: InventoryEntry) => ({ fields: buildInventoryValues(item.type, item), files: item.files ?? [] });

/** A day as it is stored. Of one that was only half typed something must be left, or it would pass for none. */
const dayOf = (value: DateValue) => value && (toDay(value) ?? String(value));

function toText({ type, value, endDate }: ItemValue) {
  if (type === "PERIOD") return value ? joinPeriod(dayOf(value)!.toString(), String(dayOf(endDate) ?? "")) : null;
  return type === "DATE" ? dayOf(value) : value;
}

/** What is sent of an item. Its options say of each whether it is chosen. */
export function toInventoryBody({ fields, files, typeId, ...values }: Partial<InventoryFormValues>, type?: InventoryTypeEntry | null) {
  const rows = new Map(fields?.map((row) => [row.id, row]));
  const options = blocksOf(type).flatMap((block) => [
    ...block.options.map(({ id }) => {
      const selected = block.type === "radio_group" ? rows.get(block.id)?.selectedOption === id : !!rows.get(id)?.isTicked;
      return { entityId: id, selected, entityType: "block_options" };
    }),
    ...block.fields.flatMap((field) =>
      field.options.map(({ id }) => ({ entityId: id, selected: rows.get(field.id)?.selectedOption === id, entityType: "field_options" })),
    ),
  ]);
  return {
    ...values,
    ...(typeId && { inventoryTypeId: typeId }),
    ...(fields && {
      options,
      fields: fields.filter(({ type }) => type in inventoryFieldKinds).map((row) => ({ fieldId: row.id, value: toText(row) })),
    }),
    ...(files && { files: toAttachments(files) }),
  };
}

const texts = "inventory:components.forms.validation";

function faultsOf(row: ItemValue, place: number): JointFault[] {
  const path = (member: "value" | "endDate") => `fields.${place}.${member}`;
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

/** The rules of the whole form. */
export const itemSchema = withJointRules<InventoryFormValues>(recordSchema(inventory, "inventory"), ({ fields }) =>
  (fields ?? []).flatMap(faultsOf),
);
