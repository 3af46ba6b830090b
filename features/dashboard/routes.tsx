/*
 * Maps the dashboard's URLs to pages that render inside `DashboardRoot`. The code of the pages and
 * of the prefetching is imported on demand.
 */
import type { PageVisit, RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

const DashboardRoot = lazyNamed(() => import("./DashboardRoot.tsx"), "DashboardRoot");
const DashboardPage = lazyNamed(() => import("./page/DashboardPage.tsx"), "DashboardPage");
const PanelFormPage = lazyNamed(() => import("./editor/PanelFormPage.tsx"), "PanelFormPage");

/** Loads the panels in parallel with the page's code. */
const prefetch = async (visit: PageVisit) => (await import("./preparePanels.ts")).prefetchPanels(visit);

/**
 * Creating and editing share one page, told apart by `isNew`. The edit route prefetches the panels
 * too, but `prefetchPanels` skips the widgets when the URL has an id.
 */
export const dashboardRoutes: RouteDescriptor[] = [
  {
    path: "/dashboard",
    element: (
      <Section>
        <DashboardRoot />
      </Section>
    ),
    children: [
      { index: true, element: <DashboardPage />, prefetch },
      { path: "panel/new", element: <PanelFormPage isNew /> },
      { path: "panel/:id/edit", element: <PanelFormPage />, prefetch },
    ],
  },
];
