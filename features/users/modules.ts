/*
 * Describes what the feature contributes to other parts of the application as plain data, so that
 * little of its code has to load up front. Panes, widgets, role permissions and widget filters sit
 * behind dynamic imports and are fetched when their loaders are called. The search keywords are
 * the exception: they are imported directly, so they are available before a pane has loaded. Names
 * passed to `lazyNamed` must match exports of the imported modules, and titles are translation
 * keys rather than finished text.
 */
import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { keywords } from "./settings/keywords.ts";

/**
 * Shared by the birthday and anniversary widgets, which are two exports of one module. Keeping the
 * import inside a function delays it until one of them is needed.
 */
const loadWidgets = () => import("./widgets/UpcomingDaysWidget.tsx");

/** Panes in the settings, permissions of roles and widgets of the dashboard that this feature adds. */
export const usersModules: FeatureDescriptor["modules"] = {
  settings: [
    {
      id: "users",
      title: "users:settings.tab.users",
      ordering: 4,
      permissions: ["users.module.read"],
      compare: "some",
      children: [
        {
          id: "users-common",
          title: "users:settings.tab.common",
          permissions: ["settings.modules.write", "users.module.read"],
          component: lazyNamed(() => import("./settings/UsersCommonSettings.tsx"), "UsersCommonSettings"),
          keywords: [...keywords.formatName, ...keywords.defaultRole, ...keywords.tagsEnabled],
        },
        {
          id: "users-notifications",
          title: "users:settings.tab.notifications",
          permissions: ["settings.notifications.write", "users.module.read"],
          component: lazyNamed(() => import("./settings/UsersNotificationsSettings.tsx"), "UsersNotificationsSettings"),
          keywords: keywords.discord,
        },
      ],
    },
  ],
  roles: { permissions: [{ title: "users:rolesBlock.title", load: async () => (await import("./permissions.ts")).usersPermissions }] },
  dashboard: {
    widgets: {
      birthdays: {
        name: "users:widgets.todayBirthDays.name",
        type: "base",
        uniq: true,
        component: lazyNamed(loadWidgets, "UsersTodayBirthDaysWidget"),
      },
      anniversary: {
        name: "users:widgets.todayWorkAnniversaryDays.name",
        type: "base",
        uniq: true,
        component: lazyNamed(loadWidgets, "UsersTodayWorkAnniversary"),
      },
      usersCount: {
        name: "users:widgets.count.name",
        descriptionKey: "users:widgets.count.about",
        type: "custom",
        permissions: ["users.module.read"],
        path: "/users/widget",
        filterPermissions: [
          "departments.module.read",
          "roles.module.read",
          "users.information.general.other.read",
          "users.information.languages.other.read",
          "skills.module.read",
          "positions.module.read",
          "levels.module.read",
          "employments.module.read",
          "locations.module.other.read",
        ],
        // Stays a function so that the filter definitions are not loaded along with this
        // descriptor.
        filters: () => import("./widgets/countFilters.ts"),
      },
    },
  },
};
