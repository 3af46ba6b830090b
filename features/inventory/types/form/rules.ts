import { array, looseObject, pipe, string, trim } from "valibot";
import { inventoryType, type InventoryType } from "#common/records/inventoryType.ts";
import { withFormRules, type FormError } from "#kit/form/jointRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { BlockValues, FieldValues, OptionValues } from "./values.ts";

const words = "inventory.types:components.forms.validation";

const text = pipe(string(), trim());
const options = array(looseObject({ label: text }));
const fields = array(looseObject({ name: text, options, payload: looseObject({ dateEndName: text }) }));
const blocks = array(looseObject({ name: text, fields, options }));

const nameFaults = (path: string, of: string, name: string): FormError[] => [
  [path, `${words}.${of}.required`, !name],
  [path, `${words}.${of}.max`, name.length > 190],
];
const optionFaults = (path: string, of: "block" | "field", list: OptionValues[]) =>
  list.flatMap(({ label }, place) => nameFaults(`${path}.options.${place}.label`, `${of}.option.label`, label));

/** Names of fields in messages. */
const nameOf = { DATE: "field.date.name", PERIOD: "field.period.name", TEXT: "field.name", VARIANTS: "field.name", PRICE: "field.name" };

function fieldFaults({ type, name, payload, options: list }: FieldValues, at: string): FormError[] {
  if (!type) return [[`${at}.type`, `${words}.field.type.required`, true]];
  return [
    ...nameFaults(`${at}.name`, nameOf[type], name),
    ...(type === "PERIOD" ? nameFaults(`${at}.payload.dateEndName`, "field.period.endName", payload.dateEndName) : []),
    [`${at}.options`, `${words}.field.options.min`, type === "VARIANTS" && !list.length],
    [`${at}.options`, `${words}.field.currencies.required`, type === "PRICE" && !list.length],
    ...optionFaults(at, "field", list),
  ];
}

/** Returns the errors of a block, which depend on its type. */
function blockFaults({ type, name, fields: rows, options: list }: BlockValues, place: number): FormError[] {
  const at = `blocks.${place}`;
  if (!type) return [[`${at}.type`, `${words}.block.type.required`, true]];
  const held: FormError[] =
    type === "field_group"
      ? [
          [`${at}.fields`, `${words}.block.fields.min`, !rows.length],
          ...rows.flatMap((field, row) => fieldFaults(field, `${at}.fields.${row}`)),
        ]
      : [[`${at}.options`, `${words}.block.options.min`, list.length < leastParameters], ...optionFaults(at, "block", list)];
  return [...nameFaults(`${at}.name`, "block.name", name), ...held];
}

/** With fewer options there is nothing to select. */
export const leastParameters = 2;

export const typeSchema = withFormRules<InventoryType & { blocks: BlockValues[] }>(
  looseObject({ ...recordSchema(inventoryType, "inventory.types").entries, blocks }),
  ({ blocks: rows }) => [["blocks", "inventory.types:components.blocksField.alert.error", !rows.length], ...rows.flatMap(blockFaults)],
);
