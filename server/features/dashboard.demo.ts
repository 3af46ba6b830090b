// What those who look around in the demo company find on their dashboards.
import type { Id } from "#common/api.ts";
import { dashboardPanel, dashboardWidget, type WidgetPayload, type WidgetSize } from "#common/records/dashboard.ts";
import type { Demo } from "../demo/demo.ts";
import { fillDepartments } from "./departments.demo.ts";
import { fillInventoryTypes } from "./inventoryTypes.demo.ts";
import { accounts, fillUsers } from "./users.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

type Widget = { type: string; at: [column: number, row: number]; size: WidgetSize; name?: string; payload?: WidgetPayload };
type Panels = Record<string, Widget[]>;

const number = (type: string, at: Widget["at"], name: string, color: string, more: WidgetPayload = {}): Widget => ({
  type,
  at,
  size: "1:1",
  name,
  payload: { color, ...more },
});
const people = (at: Widget["at"], name: string, more?: WidgetPayload) => number("usersCount", at, name, "lime", more);
const candidates = (at: Widget["at"], name: string, more?: WidgetPayload) => number("candidatesCount", at, name, "sky", more);
const vacancies = (at: Widget["at"], name: string, more?: WidgetPayload) => number("vacanciesCount", at, name, "sky", more);
const things = (at: Widget["at"], name: string, more?: WidgetPayload) => number("inventoryCount", at, name, "amber", more);
const list = (
  type: "availableDays" | "birthdays" | "anniversary" | "todayAbsent" | "eventsList",
  at: Widget["at"],
  name: string,
): Widget => ({
  type,
  at,
  size: "3:2",
  name,
});

const diagram = (at: Widget["at"], payload: WidgetPayload): Widget => ({ type: "candidatesAnalytics", at, size: "3:2", payload });
const steps = (at: Widget["at"]) => diagram(at, { dataToDisplay: "hiringSteps", timeRange: "current_state" });

/** Records in a filter, with the names by which the widget tells of them. */
const chosen = (filter: string, ids: Record<string, Id>, ...names: string[]): WidgetPayload => {
  const known = names.flatMap((name) => (ids[name] ? [{ id: ids[name], name }] : []));
  return {
    filters: { [filter]: known.map(({ id }) => id) },
    additionalInfo: { [filter]: Object.fromEntries(known.map((one) => [one.id, one])) },
  };
};
const isOnProbation = { filters: { testPeriod: "onTestPeriod" } };

function panelsFor(demo: Demo): Record<string, Panels> {
  const openings = demo.of(fillVacancies);
  const departments = demo.of(fillDepartments);
  const company = [
    people([0, 0], "Employees"),
    people([1, 0], "On probation", isOnProbation),
    vacancies([2, 0], "Open vacancies"),
    candidates([3, 0], "Candidates"),
    people([4, 0], "Engineering", chosen("departments", departments, "Engineering", "Web team", "Quality")),
    people([5, 0], "Sales", chosen("departments", departments, "Sales")),
  ];
  const days = [list("birthdays", [0, 1], "Birthdays"), list("anniversary", [3, 1], "Anniversaries")];
  const absent = (at: Widget["at"]) => list("todayAbsent", at, "Away today");
  const events = (at: Widget["at"]) => list("eventsList", at, "Events today");
  const hiring = [
    vacancies([0, 0], "Open vacancies"),
    vacancies([1, 0], "On the career site", { filters: { publicationStatus: "true" } }),
    candidates([2, 0], "Candidates"),
    candidates([3, 0], "For the backend", chosen("vacancies", openings, "Backend engineer")),
    candidates([4, 0], "For design and QA", chosen("vacancies", openings, "Product designer", "QA engineer")),
    candidates([5, 0], "Archived", { filters: { candidatesStatus: "archived" } }),
    steps([0, 1]),
    diagram([3, 1], { dataToDisplay: "platforms", timeRange: "all_time" }),
    diagram([0, 3], { dataToDisplay: "vacancies", timeRange: "current_state" }),
    diagram([3, 3], { dataToDisplay: "recruiters", timeRange: "period_all_candidates", period: "current_year" }),
  ];
  return {
    owner: { Main: [...company, ...days, events([0, 3]), absent([3, 3]), steps([0, 5])], Recruiting: hiring },
    admin: { Main: [...company, ...days, absent([0, 3]), events([3, 3])], Recruiting: hiring },
    hr: {
      People: [
        people([0, 0], "Employees"),
        people([1, 0], "On probation", isOnProbation),
        people([2, 0], "Invited", { filters: { status: "invited" } }),
        people([3, 0], "Blocked", { filters: { status: "blocked" } }),
        things([4, 0], "Laptops", chosen("inventoryTypes", Object.fromEntries(demo.of(fillInventoryTypes)), "Laptop")),
        things([5, 0], "To be repaired", { filters: { inventoryState: "broken" } }),
        ...days,
        absent([0, 3]),
        events([3, 3]),
      ],
    },
    recruiter: {
      Recruiting: hiring,
      Team: [list("birthdays", [0, 0], "Birthdays"), list("anniversary", [3, 0], "Anniversaries"), absent([0, 2]), events([3, 2])],
    },
    employee: {
      "My day": [...days, events([0, 3]), absent([3, 3]), list("availableDays", [0, 5], "My days off"), people([3, 5], "Colleagues")],
    },
  };
}

/** Each sign-in has panels that fit its work. */
export function fillDashboard(demo: Demo): void {
  const { store, now } = demo;
  const staff = demo.of(fillUsers);
  const panels = panelsFor(demo);
  for (const handle of Object.keys(accounts).map((address) => address.split("@")[0]!)) {
    const userId = staff.get(handle)?.id;
    if (!userId) continue;
    for (const [place, [name, widgets]] of Object.entries(panels[handle] ?? {}).entries()) {
      // they stand in the order in which they were made
      const createdAt = new Date(now.getTime() + place).toISOString();
      const panelId = store.insert(dashboardPanel, { name, userId, createdAt });
      for (const { at, ...widget } of widgets) store.insert(dashboardWidget, { ...widget, panelId, coordinates: at.map(String) });
    }
  }
}
