import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

const line = (permission: Permission, ...needs: Permission[]): PermissionEntry => permissionEntry("events", permission, needs);
const divider: PermissionEntry = { type: "divider" };

/** Permissions for events, with those that they require. */
export const grants: PermissionEntry[] = [
  line("events.module.write", "events.type.module.read"),
  divider,
  line("events.information.other.read"),
  line("events.other.write", "events.module.write"),
  divider,
  line("events.type.module.read"),
  line("events.type.module.write", "events.type.module.read"),
];
