import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

const line = (permission: Permission, ...needs: Permission[]): PermissionEntry => permissionEntry("leave", permission, needs);
const divider: PermissionEntry = { type: "divider" };

/** Permissions for leave, with those that they require. */
export const grants: PermissionEntry[] = [
  line("leaves.requests.other.read"),
  line("leaves.policies.types.read"),
  line("leaves.policies.read"),
  divider,
  line("leaves.requests.other.write"),
  line("leaves.requests.other.force"),
  line("leaves.requests.other.approve", "leaves.requests.other.write"),
  line("leaves.policies.users.other.assign", "leaves.policies.read"),
  line("leaves.policies.information.responsibleUsers.write", "leaves.policies.read"),
  divider,
  line("leaves.policies.write", "leaves.policies.read"),
  line("leaves.policies.types.write", "leaves.policies.types.read"),
];
