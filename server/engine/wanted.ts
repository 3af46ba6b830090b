import { isDeepStrictEqual } from "node:util";
import { readValue } from "#common/values.ts";
import type { Call } from "./call.ts";
import { hiddenProperties, isOpen, writable, type Kind } from "./data/kind.ts";
import type { Row, Stored } from "./data/table.ts";
import { forbidden } from "./refusal.ts";

/**
 * Returns the changes in a body that the user can make. Unchanged values are removed, and other changes without permission are rejected.
 */
export function writableValues(call: Call, given: Kind, sent: Row, record?: Stored): Row {
  const { person, store } = call;
  const kind = store.kinds.whole(given);
  const body = writable(kind, sent, record, person, store);
  if (record && isEmpty(body) && !isEmpty(call.body) && !repeats(kind, sent, record, call)) throw forbidden();
  return body;
}

export const isEmpty = (body: Row) => Object.keys(body).length === 0;

/** Compares only visible values, which could otherwise be guessed. */
function repeats(kind: Kind, sent: Row, record: Stored, { person, store }: Call): boolean {
  const hidden = hiddenProperties(kind, record, person, store);
  const isStored = ([property, value]: [string, unknown]) => {
    const field = hidden.has(property) ? undefined : kind.record.fields[property];
    const said = field && readValue(field, value);
    return !!said && !said.fault && isDeepStrictEqual(said.value, record[property]);
  };
  return isOpen(kind, record, person, store) && !isEmpty(sent) && Object.entries(sent).every(isStored);
}
