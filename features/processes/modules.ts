import type { Permission } from "#common/permissions/index.ts";
import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { permissionEntry } from "#kit/section/sectionFeature.tsx";

const line = (permission: Permission, ...needs: Permission[]) => permissionEntry("processes", permission, needs);

/** Permissions and settings tabs of processes. */
export const processesModules: FeatureDescriptor["modules"] = {
  roles: {
    permissions: [
      {
        title: "processes:rolesBlock.title",
        list: [
          line("processes.module.read"),
          line("processes.active.read"),
          line("processes.users.other.assign", "processes.module.read"),
          line("processes.module.write", "processes.module.read"),
          line("processes.comments.other.delete", "processes.active.read"),
          line("processes.tread.approve", "processes.active.read"),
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
