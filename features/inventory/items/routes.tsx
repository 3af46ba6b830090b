/*
 * Declares the history page of an item as a route that is loaded on demand and requires permission
 * to read items.
 */
import type { RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

const History = lazyNamed(() => import("./InventoryHistoryPage.tsx"), "InventoryHistoryPage");

/** Additional routes of an item. */
export const itemRoutes: RouteDescriptor[] = [{ path: ":id/history", element: <History />, permissions: ["inventories.module.read"] }];
