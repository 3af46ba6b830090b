/*
 * Declares two vacancy pages whose paths start with the vacancy's `:id`. Their modules are named
 * in dynamic imports, so this table brings in no page code itself.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

const VacanciesPlatformsPage = lazyNamed(() => import("./pages/VacanciesPlatformsPage.tsx"), "VacanciesPlatformsPage");
const VacanciesPreviewPage = lazyNamed(() => import("./pages/VacanciesPreviewPage.tsx"), "VacanciesPreviewPage");

/**
 * The preview entry also lists a publishing permission.
 */
export const vacancyRoutes: RouteDescriptor[] = [
  { path: ":id/platforms", element: <VacanciesPlatformsPage /> },
  { path: ":id/preview", element: <VacanciesPreviewPage />, permissions: ["vacancies.publications.publish"] },
];
