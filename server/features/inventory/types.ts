/*
 * Serves the types of inventory as a resource with nested blocks, fields and options, and keeps
 * the values of items in step with them. For a change, `readBody` limits the size, matches
 * currencies with stored ones and notes the ids of all parts. `check` then refuses incomplete
 * blocks and strips what may not change, editing the change in place. After saving,
 * `inTransaction` compares the ids with the noted ones and has the values of items updated only if
 * they differ.
 */
import { countEntries, mapRows, withoutDuplicates } from "../../engine/rows.ts";
import { inventoryFieldKinds, splitPeriod, type InventoryFieldType } from "#common/inventoryFields.ts";
import {
  inventoryType,
  inventoryTypeBlock,
  inventoryTypeBlockField,
  inventoryTypeBlockFieldOption,
  inventoryTypeBlockOption,
  type InventoryTypeBlockField,
} from "#common/records/inventoryType.ts";
import { text } from "#common/record.ts";
import type { Change } from "../../engine/data/change.ts";
import { readField } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Feature } from "../../engine/feature.ts";
import { unprocessable, invalidFields } from "../../engine/httpError.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import type { Person } from "../../engine/person.ts";
import { updateItemValues, itemValueJobs } from "./updateItemValues.ts";
import { partsOf } from "./itemValues.ts";

const read = "inventories.types.read";
const write = "inventories.types.write";
/**
 * Belongs to the items. It lets people see a type along with an item and get its events, but not
 * request types on their own.
 */
const readItems = "inventories.module.read";

/** Users of inventory need its types for displaying and editing items. */
const canReadTypes = (person: Person) => person.can(read) || person.can(readItems);

const inUseMessage = {
  en: "There are items of this type. It cannot be deleted.",
  ua: "Є інвентар цього типу. Його не можна видалити.",
  ru: "Есть инвентарь этого типа. Его нельзя удалить.",
};
const tooFewMessages = {
  blocks: { en: "A type needs at least one block", ua: "Тип повинен мати хоча б один блок", ru: "У типа должен быть хотя бы один блок" },
  fields: {
    en: "A group of fields needs at least one field",
    ua: "Група полів повинна мати хоча б одне поле",
    ru: "В группе полей должно быть хотя бы одно поле",
  },
  parameters: {
    en: "A group to choose in needs at least two parameters",
    ua: "Група з вибором повинна мати щонайменше два параметри",
    ru: "В группе с выбором должно быть не менее двух параметров",
  },
  options: {
    en: "A field to choose in needs at least one option",
    ua: "Поле з вибором повинно мати хоча б один варіант",
    ru: "У поля с выбором должен быть хотя бы один вариант",
  },
};

/** Maximum number for a type. Every item has a value for each field and option. */
const maxFieldsAndOptions = 1000;
const tooManyMessage = {
  en: `A type has room for ${maxFieldsAndOptions} fields and options`,
  ua: `Тип має місце для ${maxFieldsAndOptions} полів і варіантів`,
  ru: `В типе есть место для ${maxFieldsAndOptions} полей и вариантов`,
};

/**
 * Sorting makes the result independent of order: ids "b" and "a" give "a,b" either way. A currency
 * that is replaced becomes a former one and drops out, so the replacement still counts as a
 * difference.
 */
const joinIds = ({ fields, options }: ReturnType<typeof partsOf>): string =>
  [...fields, ...options.filter(({ isFormer }) => !isFormer)]
    .map(({ id }) => id)
    .toSorted()
    .join();

const nameField = text({ required: true, max: 190 });

type CountOptions = { min: number; isNew: boolean; message: (typeof tooFewMessages)["blocks"] };

/** Checks the length of a list. An existing record keeps a list that is not sent. */
function checkCount(rows: unknown[] | undefined, { min, isNew, message }: CountOptions): void {
  // An empty list is too short even for an existing record, since every `min` is at least 1. A
  // missing list is too short only for a new one.
  const isTooShort = rows ? rows.length < min : isNew;
  if (isTooShort) throw invalidFields({ blocks: message });
}

/** Returns the removed currencies of a price, including those that the change removes. */
function formerCurrenciesOf(store: Store, stored: InventoryTypeBlockField, options: { id?: string | undefined }[]) {
  // New options have no id and add `undefined`, which matches no stored option.
  const remainingIds = new Set(options.map(({ id }) => id));
  // Relies on the store still holding the options from before the change. If "EUR" is stored and
  // only a new "USD" is sent, "EUR" is found here.
  const removed = store.find(inventoryTypeBlockFieldOption, "fieldId = ?", stored.id).filter(({ id }) => !remainingIds.has(id));
  return [...(stored.formerCurrencies ?? []), ...removed.map(({ id, label }) => ({ id, label }))];
}

/**
 * Corrects the change in place and throws if the field is incomplete. The stored type takes
 * precedence over the sent one.
 */
function checkField(store: Store, id: string | undefined, { values, rows }: Change<typeof inventoryTypeBlockField>): void {
  const stored = id ? store.get(inventoryTypeBlockField, id) : undefined;
  if (stored) delete values.type;
  const type = stored?.type ?? values.type!;
  // A sent list is discarded, because only the line below may set it. If no options are sent, the
  // stored list stays as it is.
  delete values.formerCurrencies;
  if (stored && type === "PRICE" && rows.options) values.formerCurrencies = formerCurrenciesOf(store, stored, rows.options);
  const { icon, hasOptions } = inventoryFieldKinds[type];
  // Kinds with their own icon override the sent one. For other kinds, the sent icon stays.
  if (icon) values.icon = icon;
  if (hasOptions) checkCount(rows.options, { min: 1, isNew: !stored, message: tooFewMessages.options });
  else delete rows.options;
  if (values.name === undefined) return;
  // "From|Until" is checked as two names of up to 190 characters each, so a period without a name
  // for its end is refused. Only the error matters here. The result is not used.
  for (const name of type === "PERIOD" ? splitPeriod(values.name) : [values.name]) readField("blocks", nameField, name);
}

/** Checks the blocks of a type. A new type of an existing block or field is ignored, because items have values for it. */
const check: Resource<typeof inventoryType>["check"] = ({ store }, { rows: { blocks } }, existing) => {
  checkCount(blocks, { min: 1, isNew: !existing, message: tooFewMessages.blocks });
  for (const { id, change } of blocks ?? []) {
    const stored = id ? store.get(inventoryTypeBlock, id) : undefined;
    if (stored) delete change.values.type;
    const { fields, options } = change.rows;
    // The sent type of a stored block is already gone here, so the stored one decides. The list
    // that does not fit the kind of block is dropped.
    if ((stored?.type ?? change.values.type) === "field_group") {
      delete change.rows.options;
      checkCount(fields, { min: 1, isNew: !stored, message: tooFewMessages.fields });
      for (const field of fields ?? []) checkField(store, field.id, field.change);
    } else {
      delete change.rows.fields;
      checkCount(options, { min: 2, isNew: !stored, message: tooFewMessages.parameters });
    }
  }
};

/** Adds the ids of a price's existing currencies by their code, because forms send all as new after a change. Items keep their currency. */
function matchCurrencies(store: Store, field: Row): Row {
  // New fields and malformed options pass through unchanged, since there is nothing to match yet.
  if (typeof field.id !== "string" || !Array.isArray(field.options)) return field;
  if (store.get(inventoryTypeBlockField, field.id)?.type !== ("PRICE" satisfies InventoryFieldType)) return field;
  const existingIds = new Map(store.find(inventoryTypeBlockFieldOption, "fieldId = ?", field.id).map(({ id, label }) => [label, id]));
  // Two people can add the same code at once. Whichever of the two entries remains, the line below
  // gives it the stored id if it has none.
  const options = withoutDuplicates(field.options, ({ label }) => label);
  // If "EUR" is stored and the form sends "USD" and "EUR" without ids, "EUR" gets its stored id
  // and "USD" stays new. Without this, "EUR" would be replaced by another option of the same name.
  return { ...field, options: mapRows(options, (option) => ({ ...option, id: option.id ?? existingIds.get(String(option.label)) })) };
}

const types = resource({
  path: "/inventories/types",
  record: inventoryType,
  permissions: { read, write },
  orderBy: ["name", "created_at", "updated_at"],
  counts: { inventoriesCount: "inventories" },
  properties: { inventories: { read: readItems } },
  publicOnly: ["inventory"],
  // The event carries only the id and goes to people who can read types or items.
  event: ({ service, tenant, page }, id) => service.events.send(tenant, "inventories:types.update", { data: { id } }, canReadTypes, page),
  // Set by `readBody`, for `inTransaction`: the fields and options before the change.
  extraProperties: ["previousIds"],
  // Discards `previousIds` from the request, so that only the value computed below reaches
  // `inTransaction`.
  readBody({ previousIds: _, ...body }, { store }, existing) {
    if (!body.blocks) return body;
    // Comes before any lookup in the store, and applies to new types as well as changes.
    if (countEntries(body.blocks) > maxFieldsAndOptions) throw invalidFields({ blocks: tooManyMessage });
    if (!existing) return body;
    const matchFields = (block: Row) => ({ ...block, fields: mapRows(block.fields, (field) => matchCurrencies(store, field)) });
    // The ids must be read now, because the store has the new parts by the time of
    // `inTransaction`.
    return { ...body, blocks: mapRows(body.blocks, matchFields), previousIds: joinIds(partsOf(store, existing.id)) };
  },
  check,
  checkRemoval({ store }, { id }) {
    // One item is enough to refuse the removal, so the query does not count them.
    if (store.first("SELECT 1 FROM inventory WHERE typeId = ?", id)) throw unprocessable(inUseMessage);
  },
  inTransaction({ store }, { id, before, change, body }) {
    // A new type has no items yet, a removed one has no change, and without blocks in the request
    // the parts are the same.
    if (!before || !change?.rows.blocks) return;
    // New names or another order do not affect the values of items.
    const hasOtherParts = body?.previousIds !== joinIds(partsOf(store, id));
    if (hasOtherParts) updateItemValues(store, { typeId: id });
  },
  whenIncluded: { read: canReadTypes },
  rows: [
    { record: inventoryTypeBlock },
    { record: inventoryTypeBlockField },
    { record: inventoryTypeBlockFieldOption },
    { record: inventoryTypeBlockOption },
  ],
});

/** Types of inventory with their fields. */
export const inventoryTypes: Feature = { ...types, jobs: itemValueJobs };
