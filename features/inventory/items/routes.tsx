import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

const History = lazyNamed(() => import("./InventoryHistoryPage.tsx"), "InventoryHistoryPage");

/** What a thing has besides its page and its form. */
export const itemRoutes: RouteDescriptor[] = [{ path: ":id/history", element: <History />, permissions: ["inventories.module.read"] }];
