import type { Id } from "#common/api.ts";
import { joinPeriod } from "#common/inventoryFields.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import type { StoredValues } from "../storedValues.ts";
import { buildInventoryValues, toInventoryBody, type BodySource, type ItemValue, type ItemValues } from "./values.ts";

/** Value of a field in a draft. Earlier versions saved the form's own values instead. */
type DraftedValue = { value: DateValue; payload?: { endDate?: DateValue } };
type DraftedItem = {
  inventoryTypeId?: Id;
  fields?: Record<Id, DraftedValue | ItemValue>;
  /** All options of the type, with those of its fields. */
  options?: Record<Id, { selected: boolean }>;
};

const toText = ({ value, payload }: DraftedValue) => (payload?.endDate ? joinPeriod(String(value ?? ""), String(payload.endDate)) : value);

/** Returns the values in a draft as the service stores them. An edited item keeps those that the draft does not change. */
const toStoredValues = (fields: Record<Id, DraftedValue> | undefined, options: DraftedItem["options"], stored?: StoredValues) =>
  ({
    fieldValues: fields
      ? Object.entries(fields).map(([id, row]) => ({ inventoryTypeBlockFieldId: id, value: toText(row) }))
      : stored?.fieldValues,
    valueOptions: options ? Object.entries(options).map(([entityId, { selected }]) => ({ entityId, selected })) : stored?.valueOptions,
  }) as StoredValues;

/** Returns the fields that drafts contain under another name, or converted. `sourceOf` returns the item's type and stored values. */
export const draftFieldsFor = (sourceOf: (typeId?: Id | null) => BodySource) => ({
  typeId: "inventoryTypeId",
  fields: {
    write(values: ItemValues, { typeId }: { typeId: Id | null }) {
      const { fields = [], options = [] } = toInventoryBody({ fields: values }, sourceOf(typeId));
      return {
        fields: Object.fromEntries(
          fields.map(({ fieldId, ...field }) => {
            const { value, endDate, selectedOption } = values[fieldId]!;
            return [fieldId, { ...field, value, payload: { endDate, selectedOption } }];
          }),
        ),
        options: Object.fromEntries(options.map(({ entityId, ...option }) => [entityId, option])),
      };
    },
    read({ inventoryTypeId, fields, options }: DraftedItem) {
      const isOwnFormat = Object.values(fields ?? {}).some((row) => "type" in row);
      if (isOwnFormat || !(fields ?? options)) return fields;
      const { type, stored } = sourceOf(inventoryTypeId);
      return type ? buildInventoryValues(type, toStoredValues(fields as Record<Id, DraftedValue>, options, stored)) : undefined;
    },
  },
});
