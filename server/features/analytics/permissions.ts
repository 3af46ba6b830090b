import type { Permission } from "#common/permissions/index.ts";
import type { Context } from "../../engine/context.ts";
import type { Person } from "../../engine/person.ts";

/** Any of these permissions allows reading the list of schemas, from which a report's schema is selected. */
export const schemaListKeys: Permission[] = ["analytics.schemas.read", "analytics.reports.read", "analytics.reports.write"];
/** Any of these permissions allows reading a single schema. "analytics.schemas.write" does, because saving a schema returns it. */
export const schemaKeys: Permission[] = [...schemaListKeys, "analytics.schemas.write"];
export const reportKeys: Permission[] = ["analytics.reports.read", "analytics.reports.write"];
/** Any of these permissions allows selecting vacancies and forms by name, because reports and schemas refer to them. */
export const reportMakerKeys: Permission[] = ["analytics.reports.write", "analytics.schemas.write"];

/** Restricts a kind to users with one of the permissions. */
export const visibleWith = (keys: Permission[]) => ({
  read: (person: Person) => person.canAny(keys),
  visible: ({ person }: Context) => (person.canAny(keys) ? undefined : { sql: "0", values: [] }),
});
