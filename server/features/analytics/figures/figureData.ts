import type { BlockFilters } from "#common/analyticsDetails.ts";
import { idsOf } from "#common/analyticsDetails.ts";
import type { AnalyticsResultItem, AnalyticsResultValue } from "#common/analyticsResults.ts";
import type { Id } from "#common/api.ts";
import type { AnalyticsXRange } from "#common/records/analyticSchema.ts";
import type { Database, Sql } from "../../../engine/data/database.ts";
import { earlierEmploymentsSql } from "../../users/public.ts";

/** Query of a figure. */
export type AnalyticsQuery = {
  property: string;
  /** First day of the period. */
  from: string;
  /** Last day of the period. */
  to: string;
  /** Start of the first day in the company's time zone. */
  since: string;
  /** End of the last day in the company's time zone. */
  until: string;
  details: Record<string, unknown>;
  filters: BlockFilters;
  xRange?: AnalyticsXRange | undefined;
  now: string;
  /** Time zone of the company. */
  zone: string;
};

/** Employment of a current or former employee. Those who were hired again have several. */
export type Employee = {
  id: Id;
  /** First day of employment; empty if it is unknown, which is before every day. */
  from: string;
  /** Last day of employment; "9" for current employees, which is after every day. */
  to: string;
  departmentId: Id | null;
  positionId: Id | null;
  locationId: Id | null;
  roleId: Id | null;
  timetableId: Id | null;
  /** 1 if the person was hired again later. */
  isEarlier: number;
};

// The employment of dismissed people without a date ends before every day, so that they are never counted.
const staff = `SELECT id, coalesce(hireDate, '') AS "from", coalesce(dismissalDate, iif(status = 'archived', '', '9')) AS "to",
    departmentId, positionId, locationId, roleId, timetableId, 0 AS isEarlier FROM user
  UNION ALL SELECT userId, coalesce(hireDate, ''), lastDay, departmentId, positionId, locationId, roleId, timetableId, 1
    FROM (${earlierEmploymentsSql})`;

const filterColumns = { departments: "departmentId", positions: "positionId", locations: "locationId" } as const;

export const isEmployedOn = ({ from, to }: Employee, day: string) => from <= day && day <= to;
/** Checks whether somebody stays employed beyond a day, which is false for the last day of employment. */
export const isEmployedAfter = ({ from, to }: Employee, day: string) => from <= day && day < to;

/** Combines conditions with AND. */
export function allOf(conditions: (Sql | string)[]): Sql {
  const all = conditions.map((condition) => (typeof condition === "string" ? { sql: condition, values: [] } : condition));
  return { sql: all.map(({ sql }) => `(${sql})`).join(" AND "), values: all.flatMap(({ values }) => values) };
}

/** Company data for one figure, with its filters. */
export class FigureData {
  readonly query: AnalyticsQuery;
  readonly #database: Database;
  readonly #cache: Map<string, unknown>;

  constructor(database: Database, query: AnalyticsQuery, cache: Map<string, unknown>) {
    this.#database = database;
    this.query = query;
    this.#cache = cache;
  }

  all<Row>(sql: string, ...values: Sql["values"]): Row[] {
    return this.#database.all<Row>(sql, ...values);
  }

  /** Caches a result for all figures of the report. */
  cached<Result>(key: string, calculate: () => Result): Result {
    if (!this.#cache.has(key)) this.#cache.set(key, calculate());
    return this.#cache.get(key) as Result;
  }

  /** Returns the employments of current and former employees that match the block's filters. */
  get people(): Employee[] {
    const filters = Object.entries(filterColumns).flatMap(([name, column]) => {
      const ids = idsOf(this.query.filters[name as keyof BlockFilters]);
      return ids.length > 0 ? [[column, new Set(ids)] as const] : [];
    });
    const key = JSON.stringify(filters.map(([column, ids]) => [column, ...ids]));
    return this.cached(`people ${key}`, () => {
      const everybody = this.cached("everybody", () => this.all<Employee>(staff));
      return everybody.filter((one) => filters.every(([column, ids]) => ids.has(one[column] ?? "")));
    });
  }

  employeesOn(day = this.query.to): Employee[] {
    return this.people.filter((one) => isEmployedOn(one, day));
  }

  /** Whether the block filters employees. */
  get isFiltered(): boolean {
    return Object.values(this.query.filters).some((ids) => idsOf(ids).length > 0);
  }

  /** Returns a condition for records of the filtered employees. */
  ofEmployees(column: string): Sql {
    if (!this.isFiltered) return { sql: `${column} IS NOT NULL`, values: [] };
    return {
      sql: `${column} IN (SELECT value FROM json_each(?))`,
      values: [JSON.stringify(this.people.flatMap(({ id, isEarlier }) => (isEarlier ? [] : id)))],
    };
  }

  /** Returns a condition for timestamps in the figure's period. */
  inPeriod(column: string): Sql {
    return { sql: `${column} >= ? AND ${column} < ?`, values: [this.query.since, this.query.until] };
  }

  /** Counts rows: `count("DISTINCT userId", "leaveRequest", inPeriod("createdAt"))`. */
  count(expression: string, from: string, ...conditions: (Sql | string)[]): number {
    const { sql, values } = allOf(conditions);
    return this.all<{ total: number }>(`SELECT count(${expression}) AS total FROM ${from} WHERE ${sql}`, ...values)[0]!.total;
  }
}

/** Returns a query for people with all selected skills or tags. `rows` selects each person as "owner", and each skill or tag as "entry". */
export function peopleWithAll(rows: string, selected: unknown): Sql {
  const ids = [...new Set(idsOf(selected))];
  return {
    sql: `SELECT owner AS id FROM (${rows}) WHERE entry IN (SELECT value FROM json_each(?)) GROUP BY owner HAVING count(DISTINCT entry) = ?`,
    values: [JSON.stringify(ids), ids.length],
  };
}

/** Calculates a figure. */
export type Figure = (data: FigureData) => AnalyticsResultValue;

/** Displayed in place of a missing name, and of a number that cannot be calculated, such as the average of no values. */
export const noValue = "-";

export const singleValue = (value: number | string, unit?: string): AnalyticsResultValue => ({
  type: "value",
  data: [{ key: "", value, ...(unit && { translateValue: unit }), ordering: 0 }],
});

export const rounded = (value: number, digits = 1) => Math.round((value + Number.EPSILON) * 10 ** digits) / 10 ** digits;
export const ratio = (part: number, whole: number) => (whole ? rounded(part / whole, 2) : noValue);
export const percent = (part: number, whole: number) => (whole ? `${rounded((100 * part) / whole)}%` : noValue);

/** Returns a list in this order. Pages sort it by `ordering`, the highest first. */
export const lines = (items: Omit<AnalyticsResultItem, "ordering">[]): AnalyticsResultValue => ({
  type: "list",
  data: items.map((item, index) => ({ ...item, ordering: items.length - index })),
});

/** Returns a line per name, sorted by frequency, with missing names last. */
export function grouped(counts: Iterable<readonly [name: string | null | undefined, count: number]>): AnalyticsResultValue {
  const entries = [...counts].map(([name, value]) => ({ key: name ?? noValue, isNone: name == null, value }));
  const sorted = entries.toSorted(
    (one, other) => Number(one.isNone) - Number(other.isNone) || other.value - one.value || one.key.localeCompare(other.key),
  );
  return lines(sorted.map(({ key, value }) => ({ key, value })));
}

/** Groups people by a linked record, such as their department, and returns a line per group. */
export function byRecord<One>(
  data: FigureData,
  people: One[],
  kind: string,
  idOf: (one: One) => Id | null,
  calculate: (group: One[]) => number,
): AnalyticsResultValue {
  const names = new Map(data.all<{ id: Id; name: string }>(`SELECT id, name FROM ${kind}`).map(({ id, name }) => [id, name]));
  const groups = Map.groupBy(people, (one) => (names.has(idOf(one) ?? "") ? idOf(one) : null));
  return grouped([...groups].map(([id, group]) => [id && names.get(id), calculate(group)] as const));
}
