/*
 * Describes what processes add to two other areas: the permission list of roles and a tab in the
 * settings. It holds only data and text keys, and the settings component is loaded through a
 * dynamic import, so its code stays out of the initial bundle.
 */
import type { Permission } from "#common/permissions/index.ts";
import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

/**
 * Gathers the further arguments into an array. `entry("processes.tread.approve",
 * "processes.active.read")` passes ["processes.active.read"] as `needs`, and
 * `entry("processes.module.read")` passes an empty one.
 */
const entry = (permission: Permission, ...needs: Permission[]) => permissionEntry("processes", permission, needs);

/** Permissions and settings tabs of processes. */
export const processesModules: FeatureDescriptor["modules"] = {
  roles: {
    permissions: [
      {
        title: "processes:rolesBlock.title",
        list: [
          entry("processes.module.read"),
          entry("processes.active.read"),
          entry("processes.users.other.assign", "processes.module.read"),
          entry("processes.module.write", "processes.module.read"),
          entry("processes.comments.other.delete", "processes.active.read"),
          entry("processes.tread.approve", "processes.active.read"),
        ],
      },
    ],
  },
  settings: [
    {
      id: "processes",
      title: "processes:settings.tab.processes",
      ordering: 9,
      permissions: ["processes.module.read"],
      compare: "some",
      children: [
        {
          id: "processes-notifications",
          title: "processes:settings.tab.notifications",
          permissions: ["settings.notifications.write", "processes.module.read"],
          keywords: ["processes:components.processesSettings.form.fieldLabel.discordNotificationsAssigned"],
          component: lazyNamed(() => import("./settings/ProcessesNotificationsSettings.tsx"), "ProcessesNotificationsSettings"),
        },
      ],
    },
  ],
};
