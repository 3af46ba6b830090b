/*
 * Opens the dialogs for widgets in the modal manager and decides what happens with their results.
 * Forms and descriptions are loaded when first needed, behind a spinner. Adding hands the new
 * widget to the caller without a request, whereas editing sends the differences to the server.
 * Each form gets a `send` function that resolves with true when its dialog may close.
 * `useWidgetCommands` binds editing and explaining to the id of one widget.
 */
import { Suspense, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { usePanelRequests, type Widget, type WidgetEntry } from "../store.ts";
import { loadFilters, widgetTypes } from "../widgets/types.ts";
import { changedSettings } from "./widgetSettings.ts";

export type NewWidget = Omit<WidgetEntry, "id">;

const WidgetForm = lazyNamed(() => import("./WidgetForm.tsx"), "WidgetForm");
const DiagramForm = lazyNamed(() => import("./DiagramForm.tsx"), "DiagramForm");

/** Renders the description of a counter, which loads first. */
function renderInfo(widget: WidgetEntry) {
  // The component and the filter definitions load in parallel. The lazy component is created when
  // the dialog is opened, not while rendering, so its type stays the same for as long as the
  // dialog is shown.
  const Info = lazyNamed(async () => {
    const [{ WidgetInfo }, { valueTypes, emptyOptions }] = await Promise.all([import("./WidgetInfo.tsx"), loadFilters(widget.type)]);
    return { Info: () => <WidgetInfo widget={widget} valueTypes={valueTypes} emptyOptions={emptyOptions} /> };
  }, "Info");
  return <Info />;
}

/** Opens the dialogs that add, edit and explain widgets. */
export function useWidgetDialog() {
  const { t } = useTranslation("dashboard");
  const { open } = useModalManager();
  const { updateWidget } = usePanelRequests();
  const find = useRecordLookup<Widget>("dashboardPanelsWidgets");
  const text = (name: string) => t(`dashboard:modals.${name}`);
  // Without a `submitLabel` the dialog gets no form buttons, as for the description of a counter.
  const show = (title: string, content: ReactNode, submitLabel?: string) =>
    void open({
      title,
      buttons: submitLabel ? formButtons(text("addWidget.buttons.cancel"), submitLabel) : undefined,
      component: <Suspense fallback={<Spinner className="mx-auto my-10" />}>{content}</Suspense>,
    });

  /** Saves a widget if it has changed. */
  async function save(item: Widget, { name, payload }: NewWidget) {
    const isRenamed = name !== item.name;
    const changedPayload = changedSettings(payload, item);
    // Nothing has changed, so the dialog closes without a request.
    if (!isRenamed && Object.keys(changedPayload).length === 0) return true;
    // another window may have moved the widget since the dialog was opened
    const { id, type, coordinates } = find(item.id) ?? item;
    // The name is only included if it was changed, and the payload holds only changed settings. A
    // falsy result of the request keeps the dialog open, so the user's input is not lost.
    return !!(await updateWidget({ id, type, coordinates, ...(isRenamed && { name }), payload: changedPayload }));
  }
  // The caller keeps the new widget in its own state, which cannot fail, so the dialog always
  // closes.
  const addAndClose = (onAdd: (widget: NewWidget) => void) => async (widget: NewWidget) => {
    onAdd(widget);
    return true;
  };
  return {
    /** `existingTypes` are the types that the panel already contains. */
    add: (existingTypes: string[], onAdd: (widget: NewWidget) => void) =>
      show(
        text("addWidget.title.add"),
        <WidgetForm existingTypes={existingTypes} send={addAndClose(onAdd)} />,
        text("addWidget.buttons.add"),
      ),
    addDiagram: (onAdd: (widget: NewWidget) => void) =>
      show(text("addDiagram.title.add"), <DiagramForm send={addAndClose(onAdd)} />, text("addWidget.buttons.add")),
    edit(item: Widget) {
      // Both forms take the same `item` and `send`. A widget of an unknown type gets `WidgetForm`.
      const Form = widgetTypes()[item.type]?.type === "diagram" ? DiagramForm : WidgetForm;
      show(
        text("addWidget.title.edit"),
        <Form item={item} send={(widget: NewWidget) => save(item, widget)} />,
        text("addWidget.buttons.save"),
      );
    },
    explain: (widget: WidgetEntry) => show(text("info.title"), renderInfo(widget)),
  };
}

/** Returns the actions for a widget. They look up the widget when they run, so that a changed widget does not re-render its menu. */
export function useWidgetCommands(id: Id) {
  const { edit, explain } = useWidgetDialog();
  const find = useRecordLookup<Widget>("dashboardPanelsWidgets");
  // If the widget has been removed in the meantime, the command does nothing.
  const withWidget = (open: (widget: Widget) => void) => () => {
    const widget = find(id);
    if (widget) open(widget);
  };
  return { edit: withWidget(edit), explain: withWidget(explain) };
}
