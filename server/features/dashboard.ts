/*
 * Stores personal panels and their widgets, and lets only the owner of a panel read or change
 * either. Widgets can be sent with their panel, which checks them as nested rows, or changed one
 * by one through routes that the panels also provide. A widget has no owner of its own, so access
 * to it is decided by its panel, and its changes are announced as changes of the panel. The route
 * handlers use `widgets` before its declaration, which works because they run only when requests
 * arrive.
 */
import { isRow } from "../engine/rows.ts";
import type { Id } from "#common/api.ts";
import { dashboardPanel, dashboardWidget, type DashboardWidget, type WidgetPayload } from "#common/records/dashboard.ts";
import { userRoute } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { listResponse, recordResponse, changeResponse, listFor } from "../engine/records.ts";
import { forbidden, invalidFields } from "../engine/httpError.ts";
import { resource, type Resource } from "../engine/resource.ts";
import { broadcastChange, change } from "../engine/writing.ts";

/**
 * Accepts numbers and strings from 0 to 9999, such as ["3", "4"]. Signs and fractions fail the
 * pattern.
 */
const isPosition = (value: unknown) =>
  Array.isArray(value) && value.length === 2 && value.every((coordinate) => /^\d{1,4}$/.test(String(coordinate)));

/** Throws if the position or the settings are invalid. The error names `property`. */
function checkWidget({ coordinates = ["0", "0"], payload = {} }: Partial<DashboardWidget>, property: string) {
  // Properties that are not sent take valid defaults, so a change of the name alone passes.
  if (!isPosition(coordinates) || !isRow(payload)) throw invalidFields({ [property]: "choice" });
}

const panels = resource({
  path: "/dashboard",
  record: dashboardPanel,
  permissions: { read: (person, { userId }) => userId === person.id, write: (person, { userId }) => userId === person.id },
  visible: ({ person }) => ({ sql: "userId = ?", values: [person.id] }),
  indexes: [["userId"]],
  orderBy: ["created_at"],
  // Panels always belong to the current user.
  readBody: (body, { person }) => ({ ...body, userId: person.id }),
  check(_, { rows }) {
    for (const row of rows.widgets ?? []) checkWidget(row.change.values, "widgets");
  },
  routes: (kind) => [
    userRoute("GET", "/dashboard/user/:id", (call) => {
      // Refuses the id of another person with an error instead of returning a list.
      if (call.params.id !== call.person.id) throw forbidden();
      return listResponse(call, kind, listFor(call, kind, { orderBy: ["createdAt"] }));
    }),
    userRoute("GET", "/dashboard/widgets/:id", (call) => recordResponse(call, widgets, call.params.id!)),
    userRoute("PATCH", "/dashboard/widgets/:id", (call) => changeResponse(call, widgets, change(call, widgets))),
  ],
});

/**
 * False for a widget without a panel, or whose panel no longer exists.
 */
const isOwn: Resource<typeof dashboardWidget>["read"] = (person, { panelId }, store) =>
  !!panelId && store.get(dashboardPanel, panelId)?.userId === person.id;

/** Merges the sent settings into the current ones. Filters that are not sent are kept. */
function mergeSettings(current: WidgetPayload, sent: WidgetPayload): WidgetPayload {
  // The spread alone would replace both nested objects as a whole, so these are merged again by
  // their own keys. If either side is not an object, the sent value stays.
  const merged = { ...current, ...sent };
  for (const key of ["filters", "additionalInfo"] as const)
    if (isRow(current[key]) && isRow(sent[key])) Object.assign(merged, { [key]: { ...current[key], ...sent[key] } });
  return merged;
}

/** Widgets, whose settings can be changed separately. */
export const widgets: Resource<typeof dashboardWidget> = {
  record: dashboardWidget,
  idLinks: ["panelId"],
  read: isOwn,
  write: isOwn,
  // A new widget has no current settings to merge with. Settings that are not an object are passed
  // on unchanged, for `check` to refuse.
  readBody: (body, _, record) => (record && isRow(body.payload) ? { ...body, payload: mergeSettings(record.payload, body.payload) } : body),
  check: (_, { values }) => checkWidget(values, "payload"),
  event(cause, id: Id) {
    const { panelId } = cause.tenant.store.get(dashboardWidget, id)!;
    broadcastChange(cause, panels.kind, panelId!);
  },
};

/** Personal dashboard panels with widgets. */
export const dashboard: Feature = { ...panels, kinds: [...panels.kinds, widgets] };
