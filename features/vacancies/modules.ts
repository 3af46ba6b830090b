import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { isPublished, updateCareer } from "./notices/types.ts";

const notices = () => import("./notices/VacanciesNotices.tsx");

/** What vacancies bring to the settings and the notices. */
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
  notifications: {
    list: {
      [isPublished]: lazyNamed(notices, "VacanciesNotification"),
      [updateCareer]: lazyNamed(notices, "VacanciesCareerNotification"),
    },
    settings: [{ component: lazyNamed(() => import("./settings/VacanciesNotificationsSettings.tsx"), "VacanciesNotificationsSettings") }],
  },
};
