import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const VacanciesPlatformsPage = lazyNamed(() => import("./pages/VacanciesPlatformsPage.tsx"), "VacanciesPlatformsPage");
const VacanciesPreviewPage = lazyNamed(() => import("./pages/VacanciesPreviewPage.tsx"), "VacanciesPreviewPage");
const unbuiltCareer = <UnbuiltSection title="vacancies:pages.public.list.title" />;

/** What a vacancy has besides its page and its form. */
export const vacancyRoutes: RouteDescriptor[] = [
  { path: ":id/platforms", element: <VacanciesPlatformsPage /> },
  { path: ":id/preview", element: <VacanciesPreviewPage />, permissions: ["vacancies.publications.publish"] },
];

/** The career site, open to everybody. */
export const vacanciesPublicRoutes: RouteDescriptor[] = [
  {
    path: "/x/career",
    children: [
      { index: true, element: unbuiltCareer },
      { path: ":id", element: unbuiltCareer },
    ],
  },
];
