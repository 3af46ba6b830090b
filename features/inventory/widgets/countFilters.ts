/*
 * Describes the filters of widgets that count items: their names, their components and how each
 * value is turned into text.
 */
import { widgetFilters } from "#common/widgetFilters.ts";
import type { WidgetFilterParts } from "#core/feature.ts";
import { toFilterText } from "#features/dashboard/public.ts";

/** Filters for widgets that count items. */
export const filters: WidgetFilterParts = {
  names: widgetFilters.inventoryCount,
  // Imported on call, so loading this module does not load the filter components.
  list: () => import("../items/filters.tsx"),
  valueTypes: {
    inventoryTypes: "inventoryType",
    inventoryStatus: toFilterText("inventory:constants.status"),
    inventoryState: toFilterText("inventory:constants.state"),
    users: "user",
  },
};
