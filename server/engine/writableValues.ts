import { isDeepStrictEqual } from "node:util";
import { readValue } from "#common/values.ts";
import type { Call } from "./call.ts";
import { hiddenProperties, canReadRecord, pickWritable, type Kind } from "./data/kind.ts";
import type { Row, Stored } from "./data/table.ts";
import { forbidden } from "./httpError.ts";

/**
 * Returns the values of a body that the user can write. For an existing record, throws if there is none, unless the body only repeats the
 * record's values, as forms do.
 */
export function writableValues(call: Call, declaredKind: Kind, values: Row, record?: Stored): Row {
  const { person, store } = call;
  const kind = store.kinds.fullKind(declaredKind);
  const body = pickWritable(kind, values, record, person, store);
  const isNothingWritable = isEmpty(body) && !isEmpty(call.body);
  if (record && isNothingWritable && !isUnchanged(kind, values, record, call)) throw forbidden();
  return body;
}

export const isEmpty = (body: Row) => Object.keys(body).length === 0;

/** Checks whether the body only repeats values of the record. Hidden values count as changed, because they could otherwise be guessed. */
function isUnchanged(kind: Kind, values: Row, record: Stored, { person, store }: Call): boolean {
  const hidden = hiddenProperties(kind, record, person, store);
  const isStored = ([property, value]: [string, unknown]) => {
    const field = hidden.has(property) ? undefined : kind.record.fields[property];
    const result = field && readValue(field, value);
    return !!result && !result.error && isDeepStrictEqual(result.value, record[property]);
  };
  return canReadRecord(kind, record, person, store) && !isEmpty(values) && Object.entries(values).every(isStored);
}
