import type { DateTime } from "luxon";

export type OrderDirection = "asc" | "desc";

/** What a list is asked for, as the store keeps it: pages count from 0. */
export type ListQuery = {
  page?: number;
  perPage?: number;
  search?: string;
  /** Each filter is sent under its own name. */
  filters?: Record<string, unknown> | null;
  orderBy?: string;
  orderDir?: OrderDirection | "";
};

export const toggleOrderDirection = (direction?: string): OrderDirection => (direction === "asc" ? "desc" : "asc");

const isBlank = (value: unknown) => value === undefined || value === "" || (Array.isArray(value) && !value.length);
const encode = (value: unknown) => encodeURIComponent(String(value ?? ""));

/** The commas between a list's elements stay plain and those inside them do not, so the service can tell them apart. */
const toPair = ([name, value]: [string, unknown]) =>
  `${encode(name)}=${Array.isArray(value) ? value.map(encode).join(",") : encodeURIComponent(String(value))}`;

function toPairs(query: object): string[] {
  return Object.entries(query).flatMap(([name, value]) => {
    if (name === "filters" && value && typeof value === "object")
      return Object.entries(value)
        .filter(([, filter]) => !isBlank(filter))
        .map(toPair);
    return isBlank(value) || value === null ? [] : [toPair([name, value])];
  });
}

/** Writes "?page=1&…", or nothing when there is nothing to ask for. */
export function toQueryString(query: unknown): string {
  const pairs = query && typeof query === "object" ? toPairs(query) : [];
  return pairs.length ? `?${pairs.join("&")}` : "";
}

/** What a list is asked for, as the service takes it: it counts pages from 1 and takes directions in capitals. */
export const listParams = (query: ListQuery) => ({
  ...query,
  page: query.page === undefined ? undefined : query.page + 1,
  orderDir: query.orderDir?.toUpperCase(),
});

/** How the HTTP client writes its `params`, so that both ways of building a query read the same to the service. */
export const serializeParams = (params: unknown) => toQueryString(params).slice(1);

const isDateTime = (value: unknown): value is DateTime => typeof value === "object" && value !== null && "toISODate" in value;

/** A day between 1900 and 2099; anything else was mistyped and is no filter yet. */
function toDay(date: Date | DateTime): string | undefined {
  const year = isDateTime(date) ? date.year : date.getUTCFullYear();
  if (!(year >= 1900 && year < 2100)) return undefined;
  return isDateTime(date) ? date.toISODate()! : date.toISOString().slice(0, 10);
}

type ListsAs = { returnOptionType?: "array" | "joinedArray" };

/** Turns the values of a filter form into request parameters: records become their ids, dates their days. */
export function toFilterParams(values: object, options: { returnOptionType: "joinedArray" }): Record<string, string>;
export function toFilterParams(values: object, options?: ListsAs): Record<string, string | string[]>;
export function toFilterParams(values: object, { returnOptionType = "array" }: ListsAs = {}) {
  const params: Record<string, string | string[]> = {};
  for (const [name, value] of Object.entries(values)) {
    if (Array.isArray(value)) {
      const ids = value.map((element) => (typeof element === "object" ? element.id : element));
      if (ids.length) params[name] = returnOptionType === "joinedArray" ? ids.join(",") : ids;
    } else if (value instanceof Date || isDateTime(value)) {
      const day = toDay(value);
      if (day) params[name] = day;
    } else if (typeof value === "number" || typeof value === "boolean" || (typeof value === "string" && value)) {
      params[name] = String(value);
    }
  }
  return params;
}
