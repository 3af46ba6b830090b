/*
 * Maps the inventory paths to page elements and to the permissions listed for each of them. The
 * paths nest, so `types` with `:typeId/edit` gives `inventory/types/7/edit`, and the two shared
 * elements below differ only in their title.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="inventory:navMenu.group" />;
const unbuiltTypes = <UnbuiltSection title="inventory:navMenu.types" />;

/**
 * `new` and `types` sit on the same level as `:id`, so neither word can serve as an item's id. The
 * path for a new item also lists the right to read types, because the type defines the fields of
 * the item's form.
 */
export const inventoryRoutes: RouteDescriptor[] = [
  {
    path: "inventory",
    element: <Section module="hr" />,
    children: [
      { index: true, element: unbuilt, permissions: ["inventories.module.read"] },
      {
        path: "types",
        children: [
          { index: true, element: unbuiltTypes, permissions: ["inventories.types.read"] },
          { path: "new", element: unbuiltTypes, permissions: ["inventories.types.write"] },
          { path: ":typeId", element: unbuiltTypes, permissions: ["inventories.types.read"] },
          { path: ":typeId/edit", element: unbuiltTypes, permissions: ["inventories.types.write"] },
        ],
      },
      { path: "new", element: unbuilt, permissions: ["inventories.module.write", "inventories.types.read"] },
      { path: ":id", element: unbuilt, permissions: ["inventories.module.read"] },
      { path: ":id/edit", element: unbuilt, permissions: ["inventories.module.write"] },
      { path: ":id/history", element: unbuilt, permissions: ["inventories.module.read"] },
    ],
  },
];
