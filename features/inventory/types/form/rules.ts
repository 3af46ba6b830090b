/*
 * Validates the form of a type in two layers. The schemas check the shape and trim the texts, then
 * the rules go from blocks to fields to options and list errors as a path, a message key and
 * whether the rule is broken. The paths are extended at each level, so that they match the names
 * of the inputs.
 */
import { array, looseObject, pipe, string, trim } from "valibot";
import { inventoryType, type InventoryType } from "#common/records/inventoryType.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { BlockValues, FieldValues, OptionValues } from "./values.ts";

const errorTexts = "inventory.types:components.forms.validation";

/**
 * Text of only spaces becomes empty, which `nameErrors` treats as missing.
 */
const textSchema = pipe(string(), trim());
/**
 * `looseObject` keeps properties that are not listed, such as `id`. A plain `object` would drop
 * them from the output.
 */
const optionsSchema = array(looseObject({ label: textSchema }));
const fieldsSchema = array(looseObject({ name: textSchema, options: optionsSchema, payload: looseObject({ dateEndName: textSchema }) }));
const blocksSchema = array(looseObject({ name: textSchema, fields: fieldsSchema, options: optionsSchema }));

const maxNameLength = 190;

/**
 * At most one of the two is broken: "" is missing, 190 characters pass and 191 are too many.
 */
const nameErrors = (path: string, key: string, name: string): FormError[] => [
  [path, `${errorTexts}.${key}.required`, !name],
  [path, `${errorTexts}.${key}.max`, name.length > maxNameLength],
];
/**
 * For the second option of the first block the path is "blocks.0.options.1.label", and an empty
 * label gives the key "block.option.label.required".
 */
const optionErrors = (path: string, owner: "block" | "field", options: OptionValues[]) =>
  options.flatMap(({ label }, index) => nameErrors(`${path}.options.${index}.label`, `${owner}.option.label`, label));

/** Keys of the error messages about a field's name, by its type. */
const nameKeys = { DATE: "field.date.name", PERIOD: "field.period.name", TEXT: "field.name", VARIANTS: "field.name", PRICE: "field.name" };

function fieldErrors({ type, name, payload, options }: FieldValues, path: string): FormError[] {
  // Until a type is selected the form shows only the picker, so errors about other inputs would
  // have no place to appear.
  if (!type) return [[`${path}.type`, `${errorTexts}.field.type.required`, true]];
  // Both rules for `options` share a path but depend on different types, so they never apply
  // together.
  return [
    ...nameErrors(`${path}.name`, nameKeys[type], name),
    ...(type === "PERIOD" ? nameErrors(`${path}.payload.dateEndName`, "field.period.endName", payload.dateEndName) : []),
    [`${path}.options`, `${errorTexts}.field.options.min`, type === "VARIANTS" && !options.length],
    [`${path}.options`, `${errorTexts}.field.currencies.required`, type === "PRICE" && !options.length],
    ...optionErrors(path, "field", options),
  ];
}

/** Returns the errors of a block, which depend on its type. */
function blockErrors({ type, name, fields, options }: BlockValues, index: number): FormError[] {
  const path = `blocks.${index}`;
  if (!type) return [[`${path}.type`, `${errorTexts}.block.type.required`, true]];
  // Checks only what the block's type uses, since `toBlockBody` leaves the other list out of the
  // request.
  const contentErrors: FormError[] =
    type === "field_group"
      ? [
          [`${path}.fields`, `${errorTexts}.block.fields.min`, !fields.length],
          ...fields.flatMap((field, fieldIndex) => fieldErrors(field, `${path}.fields.${fieldIndex}`)),
        ]
      : [[`${path}.options`, `${errorTexts}.block.options.min`, options.length < minOptions], ...optionErrors(path, "block", options)];
  return [...nameErrors(`${path}.name`, "block.name", name), ...contentErrors];
}

/** Minimum for the options of a block, not of a field. With fewer, there is nothing to select. */
export const minOptions = 2;

/**
 * `blocks` comes after the spread entries, so it replaces an entry of that name. `flatMap` passes
 * the index that `blockErrors` needs for its paths.
 */
export const typeSchema = withFormRules<InventoryType & { blocks: BlockValues[] }>(
  looseObject({ ...recordSchema(inventoryType, "inventory.types").entries, blocks: blocksSchema }),
  ({ blocks }) => [["blocks", "inventory.types:components.blocksField.alert.error", !blocks.length], ...blocks.flatMap(blockErrors)],
);
