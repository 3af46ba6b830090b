/*
 * Reads and writes the values that people have for the fields of their entity. A factory binds an
 * entity to its value record and to the column that names the person, and both exported extensions
 * come from it. `collect` adds the definitions and the values to a response and returns, for each
 * person, pairs of field and value ids. `write` compares what was sent with the stored definitions
 * before it updates or inserts rows. For fields with options it calls `readOptions`, which builds
 * the list from the stored options, not from the request.
 */
import { randomUUID } from "node:crypto";
import type { Id } from "#common/api.ts";
import { field, fieldOption, type Field, type FieldEntity } from "#common/records/field.ts";
import { candidatesFieldValue, usersFieldValue, type FieldValueOption } from "#common/records/fieldValue.ts";
import { textOf } from "#common/values.ts";
import type { Context } from "../../engine/context.ts";
import { readField } from "../../engine/data/change.ts";
import type { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Store } from "../../engine/data/store.ts";
import { quoted, type Row, type Stored } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { fieldKind } from "../fields.ts";

type ValueRecord = typeof usersFieldValue | typeof candidatesFieldValue;
type StoredValue = Stored<ValueRecord>;

const fieldsOf = (store: Store, entity: FieldEntity) =>
  store.find(field, "groupId IN (SELECT id FROM fieldGroup WHERE entity = ?)", entity);

/** Creates the extension for field values of one kind of people. */
function createFieldValues(entity: FieldEntity, record: ValueRecord, by: "userId" | "candidateId") {
  // The ids travel as one JSON array, so the statement has a single placeholder for any number of
  // people, and an empty list finds nothing.
  const valuesOf = (store: Store, people: Id[]): StoredValue[] =>
    store.find(record, `${quoted(by)} IN (SELECT value FROM json_each(?))`, JSON.stringify(people));

  return {
    /** Returns all fields for each person, also those without a value, because forms display only the fields in the response. */
    collect(response: ResponseBuilder, { store }: Context, people: Id[]): Map<Id, object[]> {
      const fields = fieldsOf(store, entity);
      // Comes before the loop, which looks up options in the response data and drops those it does
      // not find there.
      response.add(fieldKind, fields);
      const valueIds = new Map<string, Id>();
      for (const { id, fieldId, value, options, ...row } of valuesOf(store, people)) {
        const visibleOptions = options.filter(({ optionId }) => response.data.fieldOption?.[optionId]);
        for (const option of visibleOptions) (response.data.fieldValueOption ??= {})[option.id] = option;
        (response.data.fieldValue ??= {})[id] = { id, value, valuesOptions: visibleOptions.map((option) => option.id) };
        valueIds.set(`${(row as Row)[by]} ${fieldId}`, id);
      }
      return new Map(
        people.map((id) => [id, fields.map((entry) => ({ field: entry.id, value: valueIds.get(`${id} ${entry.id}`) ?? null }))]),
      );
    },

    /** Updates the sent fields. Other fields keep their value. Each field has at most one value. */
    write(store: Store, person: Id, sent: unknown): void {
      if (!Array.isArray(sent)) throw invalidFields({ fieldsValues: "list" });
      const fields = new Map(fieldsOf(store, entity).map((entry) => [entry.id, entry]));
      const storedValues = new Map(valuesOf(store, [person]).map((value) => [value.fieldId, value]));
      // Of several entries for a field, the last one applies.
      const sentRows = new Map(sent.map((entry: Row | null) => [textOf(entry?.fieldId), entry ?? {}]));
      for (const [id, row] of sentRows) {
        const definition = fields.get(id);
        // A field of another entity is an error, while an id that no longer exists is skipped
        // below.
        if (!definition && store.get(field, id)) throw invalidFields({ fieldsValues: "choice" });
        // The field was deleted while the form was open.
        if (!definition) continue;
        const existing = storedValues.get(id);
        const values =
          definition.type === "text"
            ? { value: readField("fieldsValues", usersFieldValue.fields.value, row.value) }
            : { options: readOptions(store, definition, row, existing) };
        // An existing row is updated even if the new value is empty. Without a row, an empty text
        // or a choice with nothing selected creates none.
        if (existing) store.update(record, existing.id, values);
        else if (values.value || values.options?.some(({ selected }) => selected))
          store.insert(record, { [by]: person, fieldId: id, ...values });
      }
    },
  };
}

/** Reads the options of a field. Those that the form does not send are not selected. */
function readOptions(store: Store, { id, type }: Field, { fieldValuesOptions: sent }: Row, existing?: StoredValue): FieldValueOption[] {
  if (!Array.isArray(sent)) throw invalidFields({ fieldsValues: "list" });
  const selectedIds = new Set(sent.filter((entry: Row | null) => entry?.selected === true).map((entry: Row) => entry.optionId));
  // With stored options A, B and C and only B sent as selected, the result is A false, B true, C
  // false with ordering 0, 1, 2. Sent ids that are not options of this field have no effect.
  // Options that the value already has keep their id, new ones get a random one.
  const options = store.find(fieldOption, "fieldId = ? ORDER BY ordering", id).map((option, ordering) => ({
    id: existing?.options.find(({ optionId }) => optionId === option.id)?.id ?? randomUUID(),
    optionId: option.id,
    selected: selectedIds.has(option.id),
    ordering,
  }));
  // Selecting nothing is valid for a radio group too; only a second selection is refused.
  if (type === "radio-group" && options.filter(({ selected }) => selected).length > 1) throw invalidFields({ fieldsValues: "choice" });
  return options;
}

export const usersFieldValues = createFieldValues("users", usersFieldValue, "userId");
export const candidatesFieldValues = createFieldValues("candidates", candidatesFieldValue, "candidateId");
