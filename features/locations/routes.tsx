/*
 * Defines the routes for offices, with the section's root around the list, create, view and edit
 * pages. React Router ranks a fixed segment above a parameter, so "new" is not taken for an id.
 */
import { locationsPermissions as keys } from "#common/permissions/locations.ts";
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

/**
 * One loader serves the five lazy components below, so they share a single module.
 */
export const pages = () => import("./pages.tsx");
const Root = lazyNamed(pages, "Root");
const List = lazyNamed(pages, "List");
const Create = lazyNamed(pages, "Create");
const View = lazyNamed(pages, "View");
const Edit = lazyNamed(pages, "Edit");

/** Unlike other dictionaries, an office has a page to be looked at. */
export const locationsRoutes: RouteDescriptor[] = [
  {
    path: "locations",
    permissions: [keys.ModuleSelfRead],
    element: (
      <Section module="hr">
        <Root />
      </Section>
    ),
    children: [
      { index: true, element: <List /> },
      { path: "new", element: <Create />, permissions: [keys.ModuleSelfWrite] },
      { path: ":id", element: <View /> },
      { path: ":id/edit", element: <Edit />, permissions: [keys.ModuleSelfWrite] },
    ],
  },
];
