import type { Permission } from "#common/permissions/index.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import { Query } from "../../engine/http/query.ts";
import { countFor, getVisible } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { widgets } from "../dashboard.ts";

const toQueryText = (value: unknown) =>
  [value]
    .flat()
    .map((one) => encodeURIComponent(String(one)))
    .join(",");

/** Returns the settings of a widget: stored ones, or those in the request for a preview. */
export function widgetSettingsOf(call: Call): Query {
  const { widgetId } = call.params;
  if (!widgetId) return call.query;
  const { filters, ...settings } = getVisible(call, widgets, widgetId).payload;
  const parameters = Object.entries({ ...settings, ...filters }).filter(([, value]) => typeof value === "string" || Array.isArray(value));
  return new Query(parameters.map(([name, value]) => `${encodeURIComponent(name)}=${toQueryText(value)}`).join("&"));
}

/** Converts the widget's filters to a query of the list, without empty ones. `names` maps the filters. */
function widgetQuery(call: Call, names: Record<string, string>, defaultFilters: readonly string[] = []): Query {
  const settings = widgetSettingsOf(call);
  const parameters = Object.entries(names).map(([name, filter]) => `${filter}=${toQueryText(settings.list(name))}`);
  return new Query([...defaultFilters, ...parameters.filter((pair) => !pair.endsWith("="))].join("&"));
}

type CountOptions = {
  /** Without this permission, the count is 0. */
  permission: Permission;
  /** Names of the widget's filters, with those of the list's filters to which they correspond. */
  filters: Record<string, string>;
  /** Further filters of the list, such as "status=active". */
  defaultFilters?: readonly string[];
};

/** Returns the routes that count a list's records for a widget and its preview. */
export function countRoutes(path: string, kind: Resource, { permission, filters, defaultFilters }: CountOptions): Route[] {
  const countResponse = async (call: Call) => ({
    data: call.person.can(permission) ? await countFor({ ...call, query: widgetQuery(call, filters, defaultFilters) }, kind) : 0,
  });
  return ["count/:widgetId", "count-preview"].map((widget) => userRoute("GET", `${path}/${widget}`, countResponse));
}
