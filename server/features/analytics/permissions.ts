import type { Permission } from "#common/permissions/index.ts";
import type { Context } from "../../engine/context.ts";
import type { Person } from "../../engine/person.ts";

/** Reports are made of schemas, so whoever reads or orders them knows both. */
export const schemaReaders: Permission[] = ["analytics.schemas.read", "analytics.reports.read", "analytics.reports.write"];
/** Whoever writes gets back what was written, but no lists. */
export const schemaKeys: Permission[] = [...schemaReaders, "analytics.schemas.write"];
export const reportKeys: Permission[] = ["analytics.reports.read", "analytics.reports.write"];
/** Whoever says what is counted names vacancies and forms for it, also without a right to these. */
export const reportMakers: Permission[] = ["analytics.reports.write", "analytics.schemas.write"];

/** Records that somebody with one of the keys knows, and nobody else. */
export const knownBy = (keys: Permission[]) => ({
  read: (person: Person) => person.canAny(keys),
  visible: ({ person }: Context) => (person.canAny(keys) ? undefined : { sql: "0", values: [] }),
});
