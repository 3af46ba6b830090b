/*
 * Adds the four analytics permissions, under one title, to the permission blocks of the `roles`
 * module.
 */
import type { Permission } from "#common/permissions/index.ts";
import type { FeatureDescriptor } from "#core/feature.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

/**
 * The entries are created in this order, with both read permissions before the write permissions.
 */
const permissions: Permission[] = [
  "analytics.reports.read",
  "analytics.schemas.read",
  "analytics.reports.write",
  "analytics.schemas.write",
];

/** Permissions for reports on the page of a role. */
export const analyticsModules: FeatureDescriptor["modules"] = {
  roles: {
    permissions: [{ title: "analytics:rolesBlock.title", list: permissions.map((permission) => permissionEntry("analytics", permission)) }],
  },
};
