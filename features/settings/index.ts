/*
 * Registers the settings as a feature: texts, routes, menu entry, background worker, its own two
 * tabs and the permissions offered for roles. Tabs and texts are behind dynamic imports, so their
 * code is fetched only when needed, whereas the store is imported here directly.
 */
import { SettingsFilled, SettingsRegular } from "@fluentui/react-icons";
import { feature } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { settingsMainKeywords, settingsPermissions } from "./constants.ts";
import { settingsRoutes } from "./routes.tsx";
import { useSettingsWorker } from "./useSettingsWorker.ts";

// registers the store at the start, since it reads the responses of all requests
import "./store.ts";

/**
 * With `compare` set to "some", one of the listed permissions is enough for the menu entry. The
 * main tab uses the same keywords that its form highlights by, so a search that finds the tab also
 * marks a field in it. Role texts are built from the permission: "settings.main.write" gets the
 * title key "settings:rolesBlock.primary.settings.main.write".
 */
export default feature({
  key: "settings",
  // Each language needs a file of that name in the texts folder, or the import fails.
  texts: (language) => import(`./texts/${language}.ts`),
  routes: settingsRoutes,
  menu: {
    addition: [
      {
        path: "/settings",
        title: "settings:navMenu.settings",
        icon: SettingsRegular,
        activeIcon: SettingsFilled,
        ordering: 90,
        permissions: settingsPermissions,
        compare: "some",
      },
    ],
  },
  // loads the company's settings and keeps them up to date, also for visitors
  workers: [{ id: "settings", worker: async () => useSettingsWorker, preload: true }],
  modules: {
    settings: [
      {
        id: "main",
        title: "settings:pages.info.tab.label.main",
        ordering: 0,
        permissions: ["settings.main.write"],
        component: lazyNamed(() => import("./SettingsForm.tsx"), "SettingsForm"),
        keywords: Object.values(settingsMainKeywords),
      },
      {
        id: "owner",
        title: "settings:pages.info.tab.label.owner",
        ordering: 1,
        permissions: ["owner"],
        component: lazyNamed(() => import("./OwnerSettingsForm.tsx"), "OwnerSettingsForm"),
        keywords: ["settings:components.form.fieldLabel.owner"],
      },
    ],
    roles: {
      permissions: [
        {
          title: "settings:rolesBlock.title",
          list: settingsPermissions.map((key) => ({
            type: "permissions",
            key,
            title: `settings:rolesBlock.primary.${key}`,
            description: `settings:rolesBlock.secondary.${key}`,
          })),
        },
      ],
    },
  },
});
