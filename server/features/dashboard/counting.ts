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
import { signedIn, type Call, type Route } from "../../engine/call.ts";
import { quoted } from "../../engine/data/table.ts";
import { Query } from "../../engine/http/query.ts";
import { countFor, existing } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { widgets } from "../dashboard.ts";

const toText = (value: unknown) =>
  [value]
    .flat()
    .map((one) => encodeURIComponent(String(one)))
    .join(",");

/** What a dashboard's widget asks for: one on a panel has its settings there, any other tells them with the request. */
export function settingsOf(call: Call): Query {
  const { widgetId } = call.params;
  if (!widgetId) return call.query;
  const { filters, ...settings } = existing(call, widgets, widgetId).payload;
  const asked = Object.entries({ ...settings, ...filters }).filter(([, value]) => typeof value === "string" || Array.isArray(value));
  return new Query(asked.map(([name, value]) => `${encodeURIComponent(name)}=${toText(value)}`).join("&"));
}

const named = [department, inventoryType, level, employment, location, platform, position, role, skill, step, tag, user, vacancy];
const isThere = named.map(({ kind }) => `SELECT 1 FROM ${quoted(kind)} WHERE id = asked.value`).join(" UNION ALL ");

/** What a filter names, but for records that were deleted since: nothing could fit them. Languages and states are plain words. */
export const withoutDeleted = ({ store }: Call, asked: string[]): string[] =>
  store
    .all<{ value: string }>(
      `SELECT value FROM json_each(?) AS asked WHERE length(value) <> 36 OR EXISTS (${isThere}) ORDER BY key`,
      JSON.stringify(asked),
    )
    .map(({ value }) => value);

/** Its filters in the names that the list's own ones have; empty ones are left out. */
function widgetQuery(call: Call, names: Record<string, string>, usual: readonly string[] = []): Query {
  const settings = settingsOf(call);
  const asked = Object.entries(names).map(([name, filter]) => `${filter}=${toText(withoutDeleted(call, settings.list(name)))}`);
  return new Query([...usual, ...asked.filter((pair) => !pair.endsWith("="))].join("&"));
}

type Counting = {
  /** Whoever lacks this right is told of none. */
  permission: Permission;
  /** The list's own names of the widget's filters, and what counts where these say nothing. */
  filters: Record<string, string>;
  usual?: readonly string[];
};

/** How many records of a list a widget counts: one on a panel, and one that is being put together. */
export function countRoutes(path: string, kind: Resource, { permission, filters, usual }: Counting): Route[] {
  const answer = async (call: Call) => ({
    data: call.person.can(permission) ? await countFor({ ...call, query: widgetQuery(call, filters, usual) }, kind) : 0,
  });
  return ["count/:widgetId", "count-preview"].map((widget) => signedIn("GET", `${path}/${widget}`, answer));
}
