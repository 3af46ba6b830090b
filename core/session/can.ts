import type { Compare } from "../feature.ts";

export type PermissionQuery = string[] | { required?: string[]; compare?: Compare; source?: string[]; addition?: () => boolean };

/** Whether a user with these permission keys passes a query. The owner passes everything, "all" stands for every key but "owner". */
export function can(permissions: string[], query: PermissionQuery): boolean {
  if (permissions.includes("owner")) return true;
  const {
    required = [],
    compare = "every",
    source = permissions,
    addition = () => true,
  } = Array.isArray(query) ? { required: query } : query;
  if (!source.length || required.includes("owner")) return false;
  const passes = permissions.includes("all") || required[compare]((key) => source.includes(key));
  return passes && addition();
}
