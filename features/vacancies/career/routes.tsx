import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyPublic } from "#core/lazy.ts";
import { careerPath } from "./careerUrl.ts";

const loadPages = () => import("./publicPages.ts");
const VacanciesPublicListPage = lazyPublic(loadPages, "VacanciesPublicListPage");
const VacanciesPublicInfoPage = lazyPublic(loadPages, "VacanciesPublicInfoPage");

/** Public routes of the career site. */
export const careerRoutes: RouteDescriptor[] = [
  {
    path: careerPath,
    texts: ["vacancies"],
    children: [
      { index: true, element: <VacanciesPublicListPage /> },
      { path: ":id", element: <VacanciesPublicInfoPage /> },
    ],
  },
  // visitors without an account have no other page, so unknown URLs redirect to the career page
  { path: "/x/*", element: <Navigate to={careerPath} replace /> },
];
