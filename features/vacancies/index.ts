/*
 * Assembles the vacancies feature in two steps. sectionFeature first turns the store, pages,
 * texts, routes, menu and permissions into a section; feature then receives that section together
 * with the public career routes and the extra settings and dashboard modules. Texts, store and
 * pages are given as functions around dynamic imports, so their code is requested when a function
 * is called and not when this module loads.
 */
import { BriefcaseFilled, BriefcaseRegular } from "@fluentui/react-icons";
import { feature } from "#core/feature.ts";
import { withTranslations } from "#core/i18n/translator.ts";
import { permissionEntry, sectionFeature } from "#kit/section/sectionFeature.tsx";
import { careerRoutes } from "./career/routes.tsx";
import { vacanciesModules } from "./modules.ts";
import { vacancyRoutes } from "./routes.tsx";

/**
 * The const assertion keeps the literal names instead of widening them to string.
 */
const [read, write, readComments] = ["vacancies.module.read", "vacancies.module.write", "vacancies.comments.read"] as const;

/** Other translation namespaces that the pages of a vacancy use. */
const pageNamespaces = ["automations", "locations", "quizzes", "surveys"];

/**
 * Permission dependencies form chains: deleting others' comments needs writing comments, which
 * needs reading comments, which needs reading vacancies.
 */
const section = sectionFeature({
  key: "vacancies",
  module: "recruiting",
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).vacancies,
  list: async () => (await import("./list/VacanciesListPage.tsx")).VacanciesListPage,
  form: async () =>
    (await withTranslations(import("./form/VacanciesForm.tsx"), ...pageNamespaces, "departments", "employments", "steps")).VacanciesForm,
  view: async () => (await withTranslations(import("./pages/VacanciesInfoPage.tsx"), ...pageNamespaces, "comments")).VacanciesInfoPage,
  routes: vacancyRoutes,
  menu: { list: "recruiting", icon: BriefcaseRegular, activeIcon: BriefcaseFilled },
  // each permission is followed by those that it depends on
  rolePermissions: [
    permissionEntry("vacancies", read, ["steps.module.read", "departments.module.read"]),
    permissionEntry("vacancies", readComments, [read]),
    permissionEntry("vacancies", write, [read, "steps.module.read", "departments.module.read"]),
    permissionEntry("vacancies", "vacancies.publications.publish", [write]),
    permissionEntry("vacancies", "vacancies.comments.write", [readComments]),
    permissionEntry("vacancies", "vacancies.comments.other.delete", ["vacancies.comments.write"]),
  ],
});

/**
 * The modules are merged one level deep: if both objects have a key such as settings, the value
 * from vacanciesModules replaces the section's whole value.
 */
export default feature({
  ...section,
  publicRoutes: careerRoutes,
  modules: { ...section.modules, ...vacanciesModules },
});
