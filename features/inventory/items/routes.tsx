import type { RouteDescriptor } from "#core/feature.ts";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

/** What a thing has besides its page and its form. */
export const itemRoutes: RouteDescriptor[] = [
  { path: ":id/history", element: <UnbuiltSection title="inventory:navMenu.group" />, permissions: ["inventories.module.read"] },
];
