import type { Permission } from "#common/permissions/index.ts";
import type { Context } from "../../engine/context.ts";
import type { Person } from "../../engine/person.ts";

/** Any of these permissions allows reading the list of schemas. Users of reports need it to select one. */
export const schemaListKeys: Permission[] = ["analytics.schemas.read", "analytics.reports.read", "analytics.reports.write"];
/** Any of these permissions allows reading single schemas: whoever saves a schema gets it in the response. */
export const schemaKeys: Permission[] = [...schemaListKeys, "analytics.schemas.write"];
export const reportKeys: Permission[] = ["analytics.reports.read", "analytics.reports.write"];
/** People who define reports select vacancies and forms for them, even without other permissions for these. */
export const reportMakers: Permission[] = ["analytics.reports.write", "analytics.schemas.write"];

/** Restricts a kind to users with one of the permissions. */
export const visibleWith = (keys: Permission[]) => ({
  read: (person: Person) => person.canAny(keys),
  visible: ({ person }: Context) => (person.canAny(keys) ? undefined : { sql: "0", values: [] }),
});
