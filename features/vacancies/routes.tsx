import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="vacancies:navMenu.vacancies" />;
const unbuiltCareer = <UnbuiltSection title="vacancies:pages.public.list.title" />;

export const vacanciesRoutes: RouteDescriptor[] = [
  {
    path: "vacancies",
    permissions: ["vacancies.module.read"],
    element: <Section module="recruiting" />,
    children: [
      { index: true, element: unbuilt },
      { path: "new", element: unbuilt, permissions: ["vacancies.module.write"] },
      { path: ":id", element: unbuilt, permissions: ["vacancies.module.read"] },
      { path: ":id/edit", element: unbuilt, permissions: ["vacancies.module.write"] },
      { path: ":id/platforms", element: unbuilt, permissions: ["vacancies.module.read"] },
      { path: ":id/preview", element: unbuilt, permissions: ["vacancies.publications.publish"] },
    ],
  },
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
