import type { Permission } from "#common/permissions/index.ts";
import type { Context } from "../../engine/context.ts";
import type { Person } from "../../engine/person.ts";

/** Permissions to read schemas, which all users of reports need. */
export const schemaReaders: Permission[] = ["analytics.schemas.read", "analytics.reports.read", "analytics.reports.write"];
/** People who can write get the result of their request, but no lists. */
export const schemaKeys: Permission[] = [...schemaReaders, "analytics.schemas.write"];
export const reportKeys: Permission[] = ["analytics.reports.read", "analytics.reports.write"];
/** People who define reports select vacancies and forms for them, even without other permissions for these. */
export const reportMakers: Permission[] = ["analytics.reports.write", "analytics.schemas.write"];

/** Restricts a kind to users with one of the permissions. */
export const visibleWith = (keys: Permission[]) => ({
  read: (person: Person) => person.canAny(keys),
  visible: ({ person }: Context) => (person.canAny(keys) ? undefined : { sql: "0", values: [] }),
});
