import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

const line = (permission: Permission, ...needs: Permission[]): PermissionEntry => permissionEntry("events", permission, needs);
const divider: PermissionEntry = { type: "divider" };

/** What a role may be given of events, and what each right is of no use without. */
export const grants: PermissionEntry[] = [
  line("events.module.write", "events.type.module.read"),
  divider,
  line("events.information.other.read"),
  line("events.other.write", "events.module.write"),
  divider,
  line("events.type.module.read"),
  line("events.type.module.write", "events.type.module.read"),
];
