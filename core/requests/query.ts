import type { DateTime } from "luxon";

export type OrderDirection = "asc" | "desc";

/** Query of a list as stored. Pages are zero-based. */
export type ListQuery = {
  page?: number;
  perPage?: number;
  search?: string;
  /** Filters by parameter name. */
  filters?: Record<string, unknown> | null;
  orderBy?: string;
  orderDir?: OrderDirection | "";
};

export const toggleOrderDirection = (direction?: string): OrderDirection => (direction === "asc" ? "desc" : "asc");

const isBlank = (value: unknown) => value === undefined || value === "" || (Array.isArray(value) && !value.length);
/** Checks whether a list has filters. Other clients also save the empty ones, which are not sent. */
export const hasFilters = (filters: object | null | undefined): boolean => Object.values(filters ?? {}).some((value) => !isBlank(value));

const encode = (value: unknown) => encodeURIComponent(String(value ?? ""));

/** Separates list elements by unencoded commas, and encodes commas inside them. A filter that is null is sent as "null". */
const toPair = ([name, value]: [string, unknown]) =>
  `${encode(name)}=${Array.isArray(value) ? value.map(encode).join(",") : encodeURIComponent(String(value))}`;

function toPairs(query: object): string[] {
  return Object.entries(query).flatMap(([name, value]) => {
    if (name === "filters" && value && typeof value === "object")
      return Object.entries(value)
        .filter(([, filter]) => !isBlank(filter))
        .map(toPair);
    // Only filters can be null: they request records without a value.
    return isBlank(value) || value === null ? [] : [toPair([name, value])];
  });
}

/** Returns "?page=1&…", or an empty string. */
export function toQueryString(query: unknown): string {
  const pairs = query && typeof query === "object" ? toPairs(query) : [];
  return pairs.length ? `?${pairs.join("&")}` : "";
}

/** Converts the query of a list to parameters of the service: pages start at 1, directions are uppercase. */
export const listParams = (query: ListQuery) => ({
  ...query,
  page: query.page === undefined ? undefined : query.page + 1,
  orderDir: query.orderDir?.toUpperCase(),
});

const isDateTime = (value: unknown): value is DateTime => typeof value === "object" && value !== null && "toISODate" in value;

/** Returns the day of a date. Years before 1900 or after 2099 are still being typed, and result in undefined. */
function toDay(date: Date | DateTime): string | undefined {
  const year = isDateTime(date) ? date.year : date.getUTCFullYear();
  if (!(year >= 1900 && year < 2100)) return undefined;
  return isDateTime(date) ? date.toISODate()! : date.toISOString().slice(0, 10);
}

type FilterParamOptions = {
  /** Format of several values: `["1", "2"]`, which is the default, or "1,2". */
  returnOptionType?: "array" | "joinedArray";
};

/** Converts the values of a filter form to query parameters: records to ids, dates to days. @internal */
export function toFilterParams(values: object, options: { returnOptionType: "joinedArray" }): Record<string, string>;
export function toFilterParams(values: object, options?: FilterParamOptions): Record<string, string | string[]>;
export function toFilterParams(values: object, { returnOptionType = "array" }: FilterParamOptions = {}) {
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
