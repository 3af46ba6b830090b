import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { fetchNothingAhead, lazyNamed } from "#core/lazy.ts";
import { careerPath } from "./address.ts";

async function loadPages() {
  fetchNothingAhead();
  const [pages] = await Promise.all([import("./pages.ts"), loadNamespaces("vacancies")]);
  return pages;
}
const VacanciesPublicListPage = lazyNamed(loadPages, "VacanciesPublicListPage");
const VacanciesPublicInfoPage = lazyNamed(loadPages, "VacanciesPublicInfoPage");

/** The career site, open to everybody. */
export const careerRoutes: RouteDescriptor[] = [
  {
    path: careerPath,
    children: [
      { index: true, element: <VacanciesPublicListPage /> },
      { path: ":id", element: <VacanciesPublicInfoPage /> },
    ],
  },
  // strangers who lose their way have no other page of the company
  { path: "/x/*", element: <Navigate to={careerPath} replace /> },
];
