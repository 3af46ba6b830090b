import type { Permission } from "#common/permissions/index.ts";
import type { Compare } from "../feature.ts";

/** One key, or several of which every or some must be held. */
export type PermissionQuery = Permission | { required?: Permission[]; compare?: Compare; source?: string[]; addition?: () => boolean };

/** Whether a user with these permission keys passes a query. The owner passes everything, "all" stands for every key but "owner". */
export function can(permissions: string[], query: PermissionQuery): boolean {
  if (permissions.includes("owner")) return true;
  const {
    required = [],
    compare = "every",
    source = permissions,
    addition = () => true,
  } = typeof query === "string" ? { required: [query] } : query;
  if (!source.length || required.includes("owner")) return false;
  const passes = permissions.includes("all") || required[compare]((key) => source.includes(key));
  return passes && addition();
}
