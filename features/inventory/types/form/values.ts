import type { Id } from "#common/api.ts";
import { inventoryFieldKinds, joinPeriod, splitPeriod, type InventoryFieldIcon, type InventoryFieldType } from "#common/inventoryFields.ts";
import type { InventoryBlockType } from "#common/records/inventoryType.ts";
import { blocksOf, type BlockField } from "../../blocks.ts";
import type { InventoryTypeEntry } from "../../store.ts";

export type OptionValues = { id?: Id; label: string };

/** Form values of a field, with the properties of all field types. */
export type FieldValues = {
  id?: Id;
  name: string;
  /** Selected before anything else, and not changed afterwards. */
  type: InventoryFieldType | "";
  icon: InventoryFieldIcon;
  options: OptionValues[];
  /** Name of a period's last day; `name` is that of the first. */
  payload: { dateEndName: string };
};

/** Form values of a block. It has either fields or options, depending on its type, which is selected first. */
export type BlockValues = { id?: Id; name: string; type: InventoryBlockType | ""; fields: FieldValues[]; options: OptionValues[] };

export const newField: FieldValues = { name: "", type: "", icon: "Circle", options: [], payload: { dateEndName: "" } };
export const newBlock: BlockValues = { name: "", type: "", fields: [], options: [] };

/** Converts the blocks of a type to form values. A copy gets new ids. */
export function toBlockValues(item: Pick<InventoryTypeEntry, "blocks">, isCopy: boolean): BlockValues[] {
  const withId = (id: Id) => (isCopy ? {} : { id });
  const toOption = ({ id, label }: { id: Id; label: string }): OptionValues => ({ ...withId(id), label });
  function toFieldValues({ id, name, type, icon, options }: BlockField): FieldValues {
    const [start, dateEndName] = type === "PERIOD" ? splitPeriod(name) : [name, ""];
    return { ...withId(id), name: start, type, icon, options: options.map(toOption), payload: { dateEndName } };
  }
  return blocksOf(item).map(({ id, name, type, fields, options }) => ({
    ...withId(id),
    name,
    type,
    fields: fields.map(toFieldValues),
    options: options.map(toOption),
  }));
}

const withOrdering = <Row extends object>(rows: Row[]) => rows.map((row, ordering) => ({ ...row, ordering }));

function toFieldBody({ payload, options, ...field }: FieldValues) {
  const name = field.type === "PERIOD" ? joinPeriod(field.name, payload.dateEndName) : field.name;
  const hasOptions = field.type && inventoryFieldKinds[field.type].hasOptions;
  return { ...field, name, ...(hasOptions && { options: withOrdering(options) }) };
}

/** Converts a block to a request, with only the properties of its type. */
const toBlockBody = ({ fields, options, ...block }: BlockValues) =>
  block.type === "field_group" ? { ...block, fields: withOrdering(fields.map(toFieldBody)) } : { ...block, options: withOrdering(options) };

export const toBody = ({ blocks, ...values }: Record<string, unknown>) => ({
  ...values,
  ...(!!blocks && { blocks: withOrdering((blocks as BlockValues[]).map(toBlockBody)) }),
});

type Entry = { id?: Id; fields?: Entry[] | null; options?: Entry[] | null };
const idsIn = (entries: Entry[] | null = []): Id[] =>
  (entries ?? []).flatMap(({ id, fields, options }) => [...(id ? [id] : []), ...idsIn(fields), ...idsIn(options)]);

/** Returns the blocks, fields and options that a request removes, so that items would lose their values. */
export function removedIds({ blocks }: Pick<InventoryTypeEntry, "blocks">, sent: unknown): Id[] {
  if (!sent) return [];
  const sentIds = new Set(idsIn(sent as Entry[]));
  return idsIn(blocks).filter((id) => !sentIds.has(id));
}
