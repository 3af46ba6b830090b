// Dashboards of the demo users.
import type { Id } from "#common/api.ts";
import { dashboardPanel, dashboardWidget, type WidgetPayload, type WidgetSize } from "#common/records/dashboard.ts";
import type { Demo } from "../demo/demo.ts";
import { fillDepartments } from "./departments.demo.ts";
import { fillInventoryTypes } from "./inventoryTypes.demo.ts";
import { accounts, fillUsers } from "./users.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

/**
 * One widget as it is written in this list, with its place in a grid of columns and rows that both
 * start at 0. A size such as "3:2" takes three columns and two rows. Everything except `at` is
 * stored under the same name.
 */
type Widget = { type: string; at: [column: number, row: number]; size: WidgetSize; name?: string; payload?: WidgetPayload };
/** Widgets by name of their panel. */
type Panels = Record<string, Widget[]>;

/**
 * The smallest widget, a single number on one grid cell. Because `more` is spread after the color,
 * a color in it would win over the argument.
 */
const countWidget = (type: string, at: Widget["at"], name: string, color: string, more: WidgetPayload = {}): Widget => ({
  type,
  at,
  size: "1:1",
  name,
  payload: { color, ...more },
});
/** Counts active employees, unless the filters contain another status or probation. */
function employeeCount(at: Widget["at"], name: string, { filters, ...more }: WidgetPayload = {}): Widget {
  // The default comes first in the spread, so a given status replaces it: { status: "invited" }
  // stays as it is, while a filter by departments becomes active employees of these departments.
  // With `testPeriod`, no status is added at all.
  const allFilters = filters?.testPeriod ? filters : { status: "active", ...filters };
  return countWidget("usersCount", at, name, "lime", { ...more, filters: allFilters });
}
/**
 * The counts of one kind of record share a color, which tells them apart from the other kinds on a
 * panel.
 */
const candidateCount = (at: Widget["at"], name: string, more?: WidgetPayload) => countWidget("candidatesCount", at, name, "sky", more);
const vacancyCount = (at: Widget["at"], name: string, more?: WidgetPayload) => countWidget("vacanciesCount", at, name, "sky", more);
const inventoryCount = (at: Widget["at"], name: string, more?: WidgetPayload) => countWidget("inventoryCount", at, name, "amber", more);
/**
 * Copies the widget and changes only its size. The next widget in the row therefore has to start
 * two columns further on.
 */
const wide = (widget: Widget): Widget => ({ ...widget, size: "2:1" });
/**
 * Half the width of a panel with six columns, so that two lists fit next to each other at columns
 * 0 and 3, and the next pair starts two rows below.
 */
const listWidget = (
  type: "availableDays" | "birthdays" | "anniversary" | "todayAbsent" | "eventsList",
  at: Widget["at"],
  name: string,
): Widget => ({
  type,
  at,
  size: "3:2",
  name,
});

/**
 * Has the size of a list widget, so both can share a row. It gets no name; `dataToDisplay` in the
 * payload selects what it shows.
 */
const diagram = (at: Widget["at"], payload: WidgetPayload): Widget => ({ type: "candidatesAnalytics", at, size: "3:2", payload });
const steps = (at: Widget["at"]) => diagram(at, { dataToDisplay: "hiringSteps", timeRange: "current_state" });

/** Returns a filter by records, with their names for the widget's settings. */
const filterBy = (filter: string, ids: Record<string, Id>, ...names: string[]): WidgetPayload => {
  // Names without a record are left out, so no undefined id gets into the filter. If none of the
  // names is found, the filter is an empty list.
  const records = names.flatMap((name) => (ids[name] ? [{ id: ids[name], name }] : []));
  // The filter holds only the ids, and the names are kept next to it by id. For "Sales" with the
  // id "d1", this gives filters { departments: ["d1"] } and additionalInfo { departments: { d1: {
  // id: "d1", name: "Sales" } } }.
  return {
    filters: { [filter]: records.map(({ id }) => id) },
    additionalInfo: { [filter]: Object.fromEntries(records.map((one) => [one.id, one])) },
  };
};
/**
 * Several panels share this object. That works because `employeeCount` builds a new payload from
 * it and leaves it unchanged.
 */
const onProbation = { filters: { testPeriod: "onTestPeriod" } };

/** Returns the panels by user, whom the beginning of the email address identifies. */
function panelsFor(demo: Demo): Record<string, Panels> {
  const vacancies = demo.resultOf(fillVacancies);
  const departments = demo.resultOf(fillDepartments);
  // Six counts of one cell each, which fill row 0 from column 0 to 5. Widgets added below them
  // start at row 1.
  const company = [
    employeeCount([0, 0], "Active employees"),
    employeeCount([1, 0], "On probation", onProbation),
    vacancyCount([2, 0], "Open vacancies", { filters: { vacanciesStatus: "open" } }),
    candidateCount([3, 0], "Candidates"),
    employeeCount([4, 0], "Engineering", filterBy("departments", departments, "Engineering", "Web team", "Quality")),
    employeeCount([5, 0], "Sales", filterBy("departments", departments, "Sales")),
  ];
  // Converted from entries to a plain object, because `filterBy` looks up ids by property name.
  const types = Object.fromEntries(demo.resultOf(fillInventoryTypes));
  function ofType(name: string, inventoryStatus: string): WidgetPayload {
    // The filters are taken out and extended, since a second `filters` property next to the spread
    // result would replace the filter by type.
    const { filters, ...more } = filterBy("inventoryTypes", types, name);
    return { ...more, filters: { ...filters, inventoryStatus } };
  }
  // These functions leave the position open, because the same list appears in different places on
  // the panels.
  const birthdays = (at: Widget["at"]) => listWidget("birthdays", at, "Birthdays");
  const anniversaries = (at: Widget["at"]) => listWidget("anniversary", at, "Anniversaries");
  const absent = (at: Widget["at"]) => listWidget("todayAbsent", at, "Away today");
  const events = (at: Widget["at"]) => listWidget("eventsList", at, "Events today");
  const daysOff = (at: Widget["at"]) => listWidget("availableDays", at, "My days off");
  // Below the counts, three rows of paired widgets start at rows 1, 3 and 5, as each of them is
  // two rows high.
  const main = [...company, steps([0, 1]), events([3, 1]), birthdays([0, 3]), absent([3, 3]), anniversaries([0, 5]), daysOff([3, 5])];
  // Used for several users, who still get separate records, because each panel inserts its own
  // widgets. The last diagram takes the full width from row 5 on. Its size needs `as const`, as it
  // would otherwise widen to a string that does not fit the type of a widget.
  const hiring = [
    vacancyCount([0, 0], "Open vacancies", { filters: { vacanciesStatus: "open" } }),
    vacancyCount([1, 0], "On the career site", { filters: { publicationStatus: "true" } }),
    candidateCount([2, 0], "Candidates"),
    candidateCount([3, 0], "For the backend", filterBy("vacancies", vacancies, "Backend engineer")),
    candidateCount([4, 0], "For design and QA", filterBy("vacancies", vacancies, "Product designer", "QA engineer")),
    candidateCount([5, 0], "Archived", { filters: { candidatesStatus: "archived" } }),
    steps([0, 1]),
    diagram([3, 1], { dataToDisplay: "platforms", timeRange: "all_time" }),
    diagram([0, 3], { dataToDisplay: "recruiters", timeRange: "all_time" }),
    events([3, 3]),
    { ...diagram([0, 5], { dataToDisplay: "vacancies", timeRange: "current_state" }), size: "6:4" as const },
  ];
  // The keys have to equal the part of the account's address before the @, or the panels are not
  // created. The order of the panels within a user is the order in which they are shown.
  return {
    owner: { Main: main, Recruiting: hiring },
    admin: { Main: main, Recruiting: hiring },
    hr: {
      People: [
        employeeCount([0, 0], "Active employees"),
        employeeCount([1, 0], "On probation", onProbation),
        employeeCount([2, 0], "Invited", { filters: { status: "invited" } }),
        employeeCount([3, 0], "Blocked", { filters: { status: "blocked" } }),
        inventoryCount([4, 0], "Laptops in use", ofType("Laptop", "inUse")),
        inventoryCount([5, 0], "Spare monitors", ofType("Monitor", "available")),
        absent([0, 1]),
        events([3, 1]),
        birthdays([0, 3]),
        anniversaries([3, 3]),
      ],
    },
    recruiter: { Recruiting: hiring, Team: [birthdays([0, 0]), anniversaries([3, 0]), absent([0, 2]), daysOff([3, 2])] },
    employee: {
      "My day": [
        wide(employeeCount([0, 0], "Colleagues")),
        wide(employeeCount([2, 0], "Web team", filterBy("departments", departments, "Web team"))),
        wide(employeeCount([4, 0], "New colleagues", onProbation)),
        events([0, 1]),
        daysOff([3, 1]),
        birthdays([0, 3]),
        absent([3, 3]),
      ],
    },
  };
}

/** Creates panels that match each user's work. */
export function fillDashboard(demo: Demo): void {
  const { store, now } = demo;
  const staff = demo.resultOf(fillUsers);
  const panels = panelsFor(demo);
  // Turns an address such as "hr@…" into "hr", the key of both the users and the panels.
  for (const handle of Object.keys(accounts).map((address) => address.split("@")[0]!)) {
    const userId = staff.get(handle)?.id;
    // An account without a created user is skipped, since its panels would have no owner.
    if (!userId) continue;
    // A user without an entry gets no panels. The index counts per user, so the first panel is
    // created at `now` and the second a millisecond later.
    for (const [index, [name, widgets]] of Object.entries(panels[handle] ?? {}).entries()) {
      // Panels are sorted by creation time, so each is a millisecond newer than the one before.
      const createdAt = new Date(now.getTime() + index).toISOString();
      // The panel goes first, because its widgets need the new id.
      const panelId = store.insert(dashboardPanel, { name, userId, createdAt });
      // Positions are stored as strings under another name: `at` [3, 1] becomes `coordinates`
      // ["3", "1"].
      for (const { at, ...widget } of widgets) store.insert(dashboardWidget, { ...widget, panelId, coordinates: at.map(String) });
    }
  }
}
