import type { Permission } from "#common/permissions/index.ts";
import { department } from "#common/records/department.ts";
import { employment } from "#common/records/employment.ts";
import { inventoryType } from "#common/records/inventoryType.ts";
import { level } from "#common/records/level.ts";
import { location } from "#common/records/location.ts";
import { platform } from "#common/records/platform.ts";
import { position } from "#common/records/position.ts";
import { role } from "#common/records/role.ts";
import { skill } from "#common/records/skill.ts";
import { step } from "#common/records/step.ts";
import { tag } from "#common/records/tag.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import { quoted } from "../../engine/data/table.ts";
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

const filterRecords = [department, inventoryType, level, employment, location, platform, position, role, skill, step, tag, user, vacancy];
const exists = filterRecords.map(({ kind }) => `SELECT 1 FROM ${quoted(kind)} WHERE id = requested.value`).join(" UNION ALL ");

/** Removes the ids of deleted records from a filter, because nothing could match. Keywords such as "all" are shorter than ids, and stay. */
export const withoutDeletedIds = ({ store }: Call, values: string[]): string[] =>
  store
    .all<{ value: string }>(
      `SELECT value FROM json_each(?) AS requested WHERE length(value) <> 36 OR EXISTS (${exists}) ORDER BY key`,
      JSON.stringify(values),
    )
    .map(({ value }) => value);

/** Converts the widget's filters to a query of the list, without empty ones. `names` maps the filters. */
function widgetQuery(call: Call, names: Record<string, string>, defaultFilters: readonly string[] = []): Query {
  const settings = widgetSettingsOf(call);
  const parameters = Object.entries(names).map(
    ([name, filter]) => `${filter}=${toQueryText(withoutDeletedIds(call, settings.list(name)))}`,
  );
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
