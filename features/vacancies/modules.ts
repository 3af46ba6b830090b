import type { FeatureDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { isPublished, updateCareer } from "./notices/types.ts";

const notices = () => import("./notices/VacanciesNotices.tsx");

/** What vacancies bring to the settings and the notices. */
export const vacanciesModules: FeatureDescriptor["modules"] = {
  notifications: {
    list: {
      [isPublished]: lazyNamed(notices, "VacanciesNotification"),
      [updateCareer]: lazyNamed(notices, "VacanciesCareerNotification"),
    },
  },
};
