import type { Records } from "#common/api.ts";
import type { Kind } from "#common/records/index.ts";
import { additionsOf } from "./additions.ts";
import { relations } from "./relations.ts";

type Row = Record<string, unknown>;

/**
 * Adds the ids of linked records under the names that the client uses: `departmentId` for a record with `department`. Servers only send
 * the latter.
 */
export function addLinkIds(entities: Records): void {
  for (const [name, records] of Object.entries(entities)) {
    const kind = name === "profile" ? "user" : name;
    const links = [...Object.keys(relations[kind as Kind]?.links ?? {}), ...additionsOf(kind).links!];
    for (const record of Object.values(records ?? {}) as Row[])
      for (const link of links) {
        const value = record[link];
        if (value !== undefined && !(`${link}Id` in record)) record[`${link}Id`] = value;
      }
  }
}
