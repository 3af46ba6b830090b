import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/** Adds leave to permissions, settings and the dashboard. */
export const leaveModules: NonNullable<FeatureDescriptor["modules"]> = {
  roles: { permissions: [{ title: "leave:rolesBlock.title", load: async () => (await import("./grants.ts")).grants }] },
  settings: [
    {
      id: "leave",
      title: "leave:settings.tab.leave",
      ordering: 8,
      permissions: ["leaves.policies.types.read"],
      children: [
        {
          id: "leave-notifications",
          title: "leave:settings.tab.notifications",
          permissions: ["settings.notifications.write", "leaves.policies.types.read"],
          keywords: ["leave:components.leaveSettings.form.fieldLabel.discordNotificationsLeaveRequest"],
          component: lazyNamed(() => import("./settings/LeaveNotificationsSettings.tsx"), "LeaveNotificationsSettings"),
        },
      ],
    },
  ],
  dashboard: {
    widgets: {
      todayAbsent: {
        name: "leave:widgets.todayAbsent.name",
        type: "base",
        uniq: true,
        component: lazyNamed(() => import("./requests/LeaveTodayAbsent.tsx"), "LeaveTodayAbsent"),
      },
    },
  },
};
