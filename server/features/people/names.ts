import type { Id } from "#common/api.ts";
import { NameFormat, personName } from "#common/personName.ts";
import { candidate } from "#common/records/candidate.ts";
import { user } from "#common/records/user.ts";
import type { Sort } from "../../engine/data/order.ts";
import type { Store } from "../../engine/data/store.ts";
import { settingOf } from "../../engine/settings.ts";

/** Returns a function that formats names as the company has set for employees or candidates, skipping missing parts. */
export function nameFormatter(store: Store, of: "users" | "candidates"): (person: Parameters<typeof personName>[0]) => string {
  const format = settingOf(store, `${of}.formatName`);
  return (person) => personName(person, format).split(" ").filter(Boolean).join(" ");
}

/** Returns SQL that sorts by a person's name in the company's format. `idColumn` contains the person's id. */
export function nameSortSql(store: Store, kind: "user" | "candidate", idColumn: string): string {
  const isLastFirst = settingOf(store, `${kind}s.formatName`) === NameFormat.lastFirstMiddle;
  const parts = isLastFirst ? ["lastName_key", "firstName_key"] : ["firstName_key", "lastName_key"];
  return `(SELECT ${parts.join(" || ' ' || ")} FROM ${kind} WHERE ${kind}.id = ${idColumn})`;
}

/** Sorts records by the name of the employee whose id is in `property`. */
export const byEmployeeName = (kind: string, property = "userId"): Sort => ({
  of: property,
  value: ({ store }) => ({ sql: nameSortSql(store, "user", `${kind}.${property}`), values: [] }),
});

// The names of deleted people, whose results are kept, are empty.
export const nameOfUser = (store: Store, id: Id) => nameFormatter(store, "users")(store.get(user, id) ?? {});
export const nameOfCandidate = (store: Store, id: Id) => nameFormatter(store, "candidates")(store.get(candidate, id) ?? {});
