import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "./sectionFeature.tsx";

/** Permissions on the page of a role, by group, each with those that it requires. */
export type PermissionGroups = [permission: Permission, ...needs: Permission[]][][];

export const permissionsInGroups = (key: string, groups: PermissionGroups): PermissionEntry[] =>
  groups.flatMap((group, index) => [
    ...(index ? [{ type: "divider" } as const] : []),
    ...group.map(([permission, ...needs]) => permissionEntry(key, permission, needs)),
  ]);
