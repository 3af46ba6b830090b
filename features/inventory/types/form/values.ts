import type { Id } from "#common/api.ts";
import { inventoryFieldKinds, joinPeriod, splitPeriod, type InventoryFieldIcon, type InventoryFieldType } from "#common/inventoryFields.ts";
import type { InventoryBlockType } from "#common/records/inventoryType.ts";
import { blocksOf, type BlockField } from "../../blocks.ts";
import type { InventoryTypeEntry } from "../../store.ts";

export type OptionValues = { id?: Id; label: string };

/** A field as the form holds it. Whatever its kind, it has a place for all that a field can hold. */
export type FieldValues = {
  id?: Id;
  name: string;
  /** Chosen first, and never changed. */
  type: InventoryFieldType | "";
  icon: InventoryFieldIcon;
  options: OptionValues[];
  /** What the last day of a period is called; the name is that of the first one. */
  payload: { dateEndName: string };
};

/** A block has fields or options; which, is chosen first as well. */
export type BlockValues = { id?: Id; name: string; type: InventoryBlockType | ""; fields: FieldValues[]; options: OptionValues[] };

export const newField: FieldValues = { name: "", type: "", icon: "Circle", options: [], payload: { dateEndName: "" } };
export const newBlock: BlockValues = { name: "", type: "", fields: [], options: [] };

/** The blocks of a type as its form holds them. A copy gets blocks of its own. */
export function toBlockValues(item: Pick<InventoryTypeEntry, "blocks">, isCopy: boolean): BlockValues[] {
  const known = (id: Id) => (isCopy ? {} : { id });
  const toOption = ({ id, label }: { id: Id; label: string }): OptionValues => ({ ...known(id), label });
  function toField({ id, name, type, icon, options }: BlockField): FieldValues {
    const [start, dateEndName] = type === "PERIOD" ? splitPeriod(name) : [name, ""];
    return { ...known(id), name: start, type, icon, options: options.map(toOption), payload: { dateEndName } };
  }
  return blocksOf(item).map(({ id, name, type, fields, options }) => ({
    ...known(id),
    name,
    type,
    fields: fields.map(toField),
    options: options.map(toOption),
  }));
}

const numbered = <Row extends object>(rows: Row[]) => rows.map((row, ordering) => ({ ...row, ordering }));

function toField({ payload, options, ...field }: FieldValues) {
  const name = field.type === "PERIOD" ? joinPeriod(field.name, payload.dateEndName) : field.name;
  const hasOptions = field.type && inventoryFieldKinds[field.type].hasOptions;
  return { ...field, name, ...(hasOptions && { options: numbered(options) }) };
}

/** What is sent: of a block and a field only what belongs to its kind. */
const toBlock = ({ fields, options, ...block }: BlockValues) =>
  block.type === "field_group" ? { ...block, fields: numbered(fields.map(toField)) } : { ...block, options: numbered(options) };

export const toBody = ({ blocks, ...values }: Record<string, unknown>) => ({
  ...values,
  ...(!!blocks && { blocks: numbered((blocks as BlockValues[]).map(toBlock)) }),
});

type Part = { id?: Id; fields?: Part[] | null; options?: Part[] | null };
const idsIn = (parts: Part[] | null = []): Id[] =>
  (parts ?? []).flatMap(({ id, fields, options }) => [...(id ? [id] : []), ...idsIn(fields), ...idsIn(options)]);

/** Whether something that a type holds is missing in what is sent: items lose their values of it. */
export function isRemoving({ blocks }: Pick<InventoryTypeEntry, "blocks">, sent: unknown): boolean {
  if (!sent) return false;
  const kept = new Set(idsIn(sent as Part[]));
  return idsIn(blocks).some((id) => !kept.has(id));
}
