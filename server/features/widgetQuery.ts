import type { Call } from "../engine/call.ts";
import { Query } from "../engine/http/query.ts";

/** What a dashboard's widget asks for, in the names that the list's own filters have; empty ones are left out. */
export function widgetQuery({ query }: Call, names: Record<string, string>, usual: string[] = []): Query {
  const asked = Object.entries(names).map(([name, filter]) => `${filter}=${query.list(name).map(encodeURIComponent).join(",")}`);
  return new Query([...usual, ...asked.filter((pair) => !pair.endsWith("="))].join("&"));
}
