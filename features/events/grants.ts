/*
 * Lists the event permissions that can be granted, in display groups separated by dividers.
 */
import type { Permission } from "#common/permissions/index.ts";
import type { PermissionEntry } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

/**
 * The permissions after the first are its requirements: "events.other.write" needs
 * "events.module.write", which in turn needs "events.type.module.read".
 */
const entry = (permission: Permission, ...required: Permission[]): PermissionEntry => permissionEntry("events", permission, required);
const divider: PermissionEntry = { type: "divider" };

/** Permissions for events, with those that they require. */
export const grants: PermissionEntry[] = [
  entry("events.module.write", "events.type.module.read"),
  divider,
  entry("events.information.other.read"),
  entry("events.other.write", "events.module.write"),
  divider,
  entry("events.type.module.read"),
  entry("events.type.module.write", "events.type.module.read"),
];
