import { widgetFilters } from "#common/widgetFilters.ts";
import { signedIn, type Call, type Route } from "../../engine/call.ts";
import { countFor } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { widgetQuery } from "../widgetQuery.ts";

/** How many things a widget counts. Without a status those in the archive are left out. */
export function countWidgets(items: Resource): Route[] {
  async function answer(call: Call) {
    if (!call.person.may("inventories.module.read")) return { data: 0 };
    const query = widgetQuery(call, widgetFilters.inventoryCount, ["status=available,inUse"]);
    return { data: await countFor({ ...call, query }, items) };
  }
  return [signedIn("GET", "/inventories/widgets/count/:widgetId", answer), signedIn("GET", "/inventories/widgets/count-preview", answer)];
}
