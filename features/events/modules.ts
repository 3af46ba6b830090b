import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/** Adds events to permissions, settings and the dashboard. */
export const eventsModules: NonNullable<FeatureDescriptor["modules"]> = {
  roles: { permissions: [{ title: "events:rolesBlock.title", load: async () => (await import("./grants.ts")).grants }] },
  settings: [
    {
      id: "events",
      title: "events:settings.tab.events",
      ordering: 5,
      permissions: ["events.module.write"],
      children: [
        {
          id: "events-accounts",
          title: "events:settings.tab.accounts",
          permissions: ["settings.modules.write", "events.module.write"],
          keywords: ["events:components.settings.accounts.status.title"],
          component: lazyNamed(() => import("./settings/EventsSettingsAccounts.tsx"), "EventsSettingsAccounts"),
        },
        {
          id: "events-notifications",
          title: "events:settings.tab.notifications",
          permissions: ["settings.notifications.write", "events.module.write"],
          keywords: ["events:components.eventsSettings.form.fieldLabel.discordNotificationsNewEvent"],
          component: lazyNamed(() => import("./settings/EventsSettingsNotifications.tsx"), "EventsSettingsNotifications"),
        },
      ],
    },
  ],
  dashboard: {
    widgets: {
      eventsList: {
        name: "events:widgets.today.name",
        type: "base",
        uniq: true,
        component: lazyNamed(() => import("./TodayEventsWidget.tsx"), "TodayEventsWidget"),
      },
    },
  },
};
