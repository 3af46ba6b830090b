import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { dashboardPanel, type WidgetPayload } from "#common/records/dashboard.ts";
import { declareList } from "#core/entity/lists.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import { get, patch, post, remove, withConfirmation } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { declareSessionValue } from "#core/state/sessionValue.ts";

export type Panel = RecordWith<"dashboardPanels", "widgets">;
export type Widget = NonNullable<Panel["widgets"]>[number];
/** A widget regardless of its position. */
export type WidgetEntry = Pick<Widget, "id" | "type" | "name" | "size" | "payload">;

const path = "dashboard";

/** Loads a user's panels. */
export const usePanelsList = declareList({
  key: "dashboard.panels",
  record: dashboardPanel,
  relations: ["widgets"],
  path: (userId) => [path, "user", userId],
  initial: { orderBy: "created_at", orderDir: "asc" },
});

export const oldestFirst = (panels: Panel[]) => panels.toSorted((one, other) => one.createdAt.localeCompare(other.createdAt));

/** Returns the signed-in user's panels. */
export function usePanels() {
  const { id } = useAuth();
  const { list, status, load } = usePanelsList({ list: id ?? "" });
  const panels = useMemo(() => oldestFirst(list), [list]);
  return { panels, status, load };
}

/** The open panel. */
export const useSelectedPanel = declareSessionValue<Id>("dashboard.chosen", "");

/** Changes of a panel, always with all its widgets. The service replaces the ids of new widgets. */
export type PanelValues = { name?: string; widgets: (WidgetEntry & Pick<Widget, "coordinates">)[] };
type WidgetValues = Partial<Pick<Widget, "type" | "coordinates" | "size" | "name">> & { payload: WidgetPayload };

/** Returns a panel as sent. Servers that replace all its widgets do not expect their ids. */
const toBody = <V extends PanelValues>({ widgets, ...values }: V) => ({
  ...values,
  widgets: serverSupports("listChanges") ? widgets : widgets.map(({ id: _, ...widget }) => widget),
});

/** Requests for panels and widgets. Only failures show a message. */
export const { useRequests: usePanelRequests, useResponse: usePanelResponse } = declareRequests("dashboard.requests", {
  read: (userId: Id) => get([path, "user", userId], { params: { relations: ["widgets"] } }),
  create: (values: PanelValues & { userId: Id | null }) => withConfirmation("dashboardPanels", post([path], toBody(values))),
  update: ({ id, ...values }: PanelValues & { id: Id }) => withConfirmation("dashboardPanels", patch([path, id], toBody(values))),
  remove: (id: Id) => withConfirmation("dashboardPanels", remove([path, id])),
  updateWidget: ({ id, ...values }: WidgetValues & { id: Id }) =>
    withConfirmation("dashboardPanelsWidgets", patch([path, "widgets", id], values)),
});
