import { Navigate } from "react-router";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyPublic } from "#core/lazy.ts";
import { careerPath } from "./address.ts";

const pages = () => import("./publicPages.ts");
const VacanciesPublicListPage = lazyPublic(pages, "VacanciesPublicListPage");
const VacanciesPublicInfoPage = lazyPublic(pages, "VacanciesPublicInfoPage");

/** The career site, open to everybody. */
export const careerRoutes: RouteDescriptor[] = [
  {
    path: careerPath,
    texts: ["vacancies"],
    children: [
      { index: true, element: <VacanciesPublicListPage /> },
      { path: ":id", element: <VacanciesPublicInfoPage /> },
    ],
  },
  // strangers who lose their way have no other page of the company
  { path: "/x/*", element: <Navigate to={careerPath} replace /> },
];
