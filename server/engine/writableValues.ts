import { isDeepStrictEqual } from "node:util";
import { readValue } from "#common/values.ts";
import type { Call } from "./call.ts";
import { hiddenProperties, canReadRecord, pickWritable, type Kind } from "./data/kind.ts";
import type { Row, Stored } from "./data/table.ts";
import { forbidden } from "./httpError.ts";

/**
 * Returns the changes in a body that the user can make. Unchanged values are removed, and other changes without permission are rejected.
 */
export function writableValues(call: Call, declaredKind: Kind, values: Row, record?: Stored): Row {
  const { person, store } = call;
  const kind = store.kinds.fullKind(declaredKind);
  const body = pickWritable(kind, values, record, person, store);
  if (record && isEmpty(body) && !isEmpty(call.body) && !isUnchanged(kind, values, record, call)) throw forbidden();
  return body;
}

export const isEmpty = (body: Row) => Object.keys(body).length === 0;

/** Compares only visible values, which could otherwise be guessed. */
function isUnchanged(kind: Kind, values: Row, record: Stored, { person, store }: Call): boolean {
  const hidden = hiddenProperties(kind, record, person, store);
  const isStored = ([property, value]: [string, unknown]) => {
    const field = hidden.has(property) ? undefined : kind.record.fields[property];
    const result = field && readValue(field, value);
    return !!result && !result.error && isDeepStrictEqual(result.value, record[property]);
  };
  return canReadRecord(kind, record, person, store) && !isEmpty(values) && Object.entries(values).every(isStored);
}
