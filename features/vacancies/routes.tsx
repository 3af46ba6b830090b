import type { RouteDescriptor } from "#core/feature.ts";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="vacancies:navMenu.vacancies" />;
const unbuiltCareer = <UnbuiltSection title="vacancies:pages.public.list.title" />;

/** What a vacancy has besides its page and its form. */
export const vacancyRoutes: RouteDescriptor[] = [
  { path: ":id/platforms", element: unbuilt },
  { path: ":id/preview", element: unbuilt, permissions: ["vacancies.publications.publish"] },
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
