/*
 * Lists the permissions for leave in three groups with dividers between them. An entry can name
 * others that it requires: approving requests, for example, requires writing them.
 */
import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

/**
 * Without further arguments, needs is an empty array, not undefined.
 */
const entry = (permission: Permission, ...needs: Permission[]): PermissionEntry => permissionEntry("leave", permission, needs);
/**
 * The same object separates both pairs of groups, so it must not be modified.
 */
const divider: PermissionEntry = { type: "divider" };

/** Permissions for leave, with those that they require. */
export const grants: PermissionEntry[] = [
  entry("leaves.requests.other.read"),
  entry("leaves.policies.types.read"),
  entry("leaves.policies.read"),
  divider,
  entry("leaves.requests.other.write"),
  entry("leaves.requests.other.force"),
  entry("leaves.requests.other.approve", "leaves.requests.other.write"),
  entry("leaves.policies.users.other.assign", "leaves.policies.read"),
  entry("leaves.policies.information.responsibleUsers.write", "leaves.policies.read"),
  divider,
  entry("leaves.policies.write", "leaves.policies.read"),
  entry("leaves.policies.types.write", "leaves.policies.types.read"),
];
