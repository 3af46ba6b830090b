import type { Permission } from "#common/permissions/index.ts";
import type { Compare } from "../feature.ts";

/** A required permission, or a condition for several. */
export type PermissionQuery =
  | Permission
  | {
      required?: Permission[];
      /** Whether every required permission is needed, which is the default, or some of them. */
      compare?: Compare;
      /** Permissions to check instead of the user's. */
      source?: string[];
      /** Further condition. */
      addition?: () => boolean;
    };

/** Checks permissions. "owner" passes every query; "all" includes every permission except "owner". */
export function can(permissions: string[], query: PermissionQuery): boolean {
  if (permissions.includes("owner")) return true;
  const {
    required = [],
    compare = "every",
    source = permissions,
    addition = () => true,
  } = typeof query === "string" ? { required: [query] } : query;
  // Only owners pass "owner", and nobody without permissions passes an empty query.
  if (!source.length || required.includes("owner")) return false;
  const passes = permissions.includes("all") || required[compare]((key) => source.includes(key));
  return passes && addition();
}
