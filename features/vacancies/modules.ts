/*
 * Registers what vacancies add to other parts of the application: a career group with two settings
 * panes, and a dashboard widget that counts vacancies. The group and its panes ask for the same
 * settings permission, and the widget asks for read access to vacancies. The pane components are
 * wrapped by lazyNamed, whose second argument must match the name that the imported module
 * exports.
 */
import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

/** Panes in the settings and widgets of the dashboard that this feature adds. */
export const vacanciesModules: FeatureDescriptor["modules"] = {
  settings: [
    {
      id: "career",
      title: "vacancies:pages.tab.career.main",
      permissions: ["settings.modules.write"],
      children: [
        {
          id: "career.general",
          title: "vacancies:pages.tab.career.general",
          permissions: ["settings.modules.write"],
          component: lazyNamed(() => import("./settings/VacanciesCareerSettings.tsx"), "VacanciesCareerSettings"),
        },
        {
          id: "career.notifications",
          title: "vacancies:pages.tab.career.notifications",
          permissions: ["settings.modules.write"],
          component: lazyNamed(() => import("./settings/VacanciesCareerNotificationsSettings.tsx"), "VacanciesCareerNotificationsSettings"),
        },
      ],
    },
  ],
  dashboard: {
    widgets: {
      vacanciesCount: {
        name: "vacancies:widgets.count.name",
        descriptionKey: "vacancies:widgets.count.about",
        type: "custom",
        permissions: ["vacancies.module.read"],
        path: "/vacancies/widgets",
        // A function, so the filters are imported when it is called.
        filters: () => import("./widgets/countFilters.ts"),
      },
    },
  },
};
