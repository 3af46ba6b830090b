import { randomUUID } from "node:crypto";
import type { Id } from "#common/api.ts";
import { field, fieldOption, type Field, type FieldEntity } from "#common/records/field.ts";
import { candidatesFieldValue, usersFieldValue, type FieldValueOption } from "#common/records/fieldValue.ts";
import { textOf } from "#common/values.ts";
import type { Context } from "../../engine/context.ts";
import { readOne } from "../../engine/data/change.ts";
import type { ResponseBuilder } from "../../engine/data/reply.ts";
import type { Store } from "../../engine/data/store.ts";
import { quoted, type Row, type Stored } from "../../engine/data/table.ts";
import { invalid } from "../../engine/refusal.ts";
import { fieldKind } from "../fields.ts";

type ValueRecord = typeof usersFieldValue | typeof candidatesFieldValue;
type Held = Stored<ValueRecord>;

const fieldsOf = (store: Store, entity: FieldEntity) =>
  store.find(field, "groupId IN (SELECT id FROM fieldGroup WHERE entity = ?)", entity);

/** Creates the extension for field values of one kind of people. */
function fieldValues(entity: FieldEntity, record: ValueRecord, by: "userId" | "candidateId") {
  const heldBy = (store: Store, people: Id[]): Held[] =>
    store.find(record, `${quoted(by)} IN (SELECT value FROM json_each(?))`, JSON.stringify(people));

  return {
    /** Returns all fields with or without a value, because forms only display these. */
    gather(reply: ResponseBuilder, { store }: Context, people: Id[]): Map<Id, object[]> {
      const fields = fieldsOf(store, entity);
      reply.add(fieldKind, fields);
      const held = new Map<string, Id>();
      for (const { id, fieldId, value, options, ...row } of heldBy(store, people)) {
        const shown = options.filter(({ optionId }) => reply.data.fieldOption?.[optionId]);
        for (const option of shown) (reply.data.fieldValueOption ??= {})[option.id] = option;
        (reply.data.fieldValue ??= {})[id] = { id, value, valuesOptions: shown.map((option) => option.id) };
        held.set(`${(row as Row)[by]} ${fieldId}`, id);
      }
      return new Map(people.map((id) => [id, fields.map((entry) => ({ field: entry.id, value: held.get(`${id} ${entry.id}`) ?? null }))]));
    },

    /** Updates the sent fields. Others keep their value, and each field has one at most. */
    write(store: Store, person: Id, sent: unknown): void {
      if (!Array.isArray(sent)) throw invalid({ fieldsValues: "list" });
      const fields = new Map(fieldsOf(store, entity).map((entry) => [entry.id, entry]));
      const held = new Map(heldBy(store, [person]).map((value) => [value.fieldId, value]));
      for (const [id, row] of new Map(sent.map((entry: Row | null) => [textOf(entry?.fieldId), entry ?? {}]))) {
        const asked = fields.get(id);
        if (!asked && store.get(field, id)) throw invalid({ fieldsValues: "choice" });
        // The field was deleted while the form was open.
        if (!asked) continue;
        const known = held.get(id);
        const values =
          asked.type === "text"
            ? { value: readOne("fieldsValues", usersFieldValue.fields.value, row.value) }
            : { options: readOptions(store, asked, row, known) };
        if (known) store.update(record, known.id, values);
        else if (values.value || values.options?.some(({ selected }) => selected))
          store.insert(record, { [by]: person, fieldId: id, ...values });
      }
    },
  };
}

/** Reads the options of a field. New ones are not selected. */
function readOptions(store: Store, { id, type }: Field, { fieldValuesOptions: sent }: Row, known?: Held): FieldValueOption[] {
  if (!Array.isArray(sent)) throw invalid({ fieldsValues: "list" });
  const chosen = new Set(sent.filter((entry: Row | null) => entry?.selected === true).map((entry: Row) => entry.optionId));
  const options = store.find(fieldOption, "fieldId = ? ORDER BY ordering", id).map((option, ordering) => ({
    id: known?.options.find(({ optionId }) => optionId === option.id)?.id ?? randomUUID(),
    optionId: option.id,
    selected: chosen.has(option.id),
    ordering,
  }));
  if (type === "radio-group" && options.filter(({ selected }) => selected).length > 1) throw invalid({ fieldsValues: "choice" });
  return options;
}

export const usersFieldValues = fieldValues("users", usersFieldValue, "userId");
export const candidatesFieldValues = fieldValues("candidates", candidatesFieldValue, "candidateId");
