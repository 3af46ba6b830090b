import type { Call } from "../engine/call.ts";
import { Query } from "../engine/http/query.ts";
import { existing } from "../engine/records.ts";
import { widgets } from "./dashboard.ts";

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

/** Its filters in the names that the list's own ones have; empty ones are left out. */
export function widgetQuery(call: Call, names: Record<string, string>, usual: string[] = []): Query {
  const settings = settingsOf(call);
  const asked = Object.entries(names).map(([name, filter]) => `${filter}=${toText(settings.list(name))}`);
  return new Query([...usual, ...asked.filter((pair) => !pair.endsWith("="))].join("&"));
}
