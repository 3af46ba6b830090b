/*
 * Declares the drafts path. The list page is its index route and appears in the outlet of the
 * root, which sets the page title; both load lazily.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

const DraftsRoot = lazyNamed(() => import("./DraftsRoot.tsx"), "DraftsRoot");
const DraftsListPage = lazyNamed(() => import("./DraftsListPage.tsx"), "DraftsListPage");

export const draftsRoutes: RouteDescriptor[] = [
  {
    path: "drafts",
    element: (
      <Section>
        <DraftsRoot />
      </Section>
    ),
    children: [{ index: true, element: <DraftsListPage /> }],
  },
];
