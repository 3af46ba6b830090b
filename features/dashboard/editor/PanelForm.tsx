/*
 * Binds a panel to a form with its name and widgets, and converts between stored widgets and those
 * of the form in both directions. `toValues` turns a panel into form values, using the widgets
 * already in the form, and `toStored` converts each widget back on submit. The editor for the
 * widgets is rendered inside the form's frame, so it works on the same form values.
 */
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import type { InferOutput } from "valibot";
import { dashboardPanel } from "#common/records/dashboard.ts";
import { joinsOf } from "#core/records/joined.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { initialValues } from "#kit/form/dirtyState.ts";
import { FormCard, FormFrame, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { usePanelRequests, type Panel, type PanelValues } from "../store.ts";
import { draftFields, toFormWidgets, toStored, type FormWidget } from "./formWidgets.ts";
import { PanelEditor } from "./PanelEditor.tsx";

/**
 * Only the name has validation rules. The widgets are part of the form's values but not of the
 * schema.
 */
const { name } = dashboardPanel.fields;
const schema = recordSchema({ fields: { name } }, "dashboard", "components.panelForm.validation");

type FormValues = { name: string; widgets: FormWidget[] };
const joins = joinsOf("dashboardPanels", ["widgets"]);

type PanelFormProps = {
  mode: "create" | "edit";
  panel?: Panel;
  status: RequestStatus;
  draftId: string;
  onSubmit: (values: PanelValues) => Promise<unknown>;
};

/** Edits the name and the widgets of a panel. Changes from other windows are merged. */
export function PanelForm({ mode, panel, status, draftId, onSubmit }: PanelFormProps) {
  const { t } = useTranslation("dashboard");
  const { id: userId } = useAuth();
  const { read } = usePanelRequests();
  // The joins make the lookup return a panel together with its widgets, which `toValues` needs.
  const find = useRecordLookup<Panel>("dashboardPanels", joins);
  // a ref, because `toValues` needs the form's widgets, but is passed to the hook that creates the form
  const getFormWidgets = useRef(() => [] as FormWidget[]);
  // A panel that is already at hand counts as loaded, whatever the status of the request is. If
  // the lookup finds no record, the panel from the props is used instead.
  const form = useRecordForm<Panel, FormValues, InferOutput<typeof schema> & Pick<FormValues, "widgets">>({
    mode,
    item: panel,
    status: panel ? "success" : status,
    type: "dashboard/panel",
    draftId,
    records: { load: () => read(userId!), get: (id) => find(id) ?? panel },
    empty: { name: "", widgets: [] },
    // The form's own widgets are passed along with the stored ones, so that the conversion can
    // take both into account. A panel without `widgets` is treated as an empty one.
    toValues: ({ name, widgets }) => ({ name, widgets: toFormWidgets(widgets ?? [], getFormWidgets.current()) }),
    schema: schema as never,
    draftFields,
    // The name is only sent if it was changed, but the widgets are sent as a complete list each
    // time.
    onSubmit: ({ name, widgets }, changedNames) =>
      onSubmit({ ...(changedNames.includes("name") && { name }), widgets: widgets.map(toStored) }),
  });
  // The ref can only be filled after the form exists. Until this effect has run, `toValues` gets
  // an empty list of form widgets.
  useEffect(() => {
    getFormWidgets.current = () => {
      const currentWidgets = form.methods.getValues("widgets");
      // includes widgets that were deleted in the form
      const initialWidgets = initialValues(form.methods).widgets as FormWidget[];
      // A widget that is still in the form can occur twice, with its current version before the
      // initial one. Keep this order, since a search from the start then finds the user's version
      // first.
      return [...currentWidgets, ...initialWidgets];
    };
  }, [form.methods]);
  return (
    <FormFrame form={form} url="/dashboard" hasPage={false}>
      <FormCard title={t("dashboard:components.panelForm.sectionTitle.mainInfo")}>
        <div className="grid md:grid-cols-3">
          <InputTextField name="name" label={t("dashboard:components.panelForm.fieldLabel.name")} required markDirty />
        </div>
      </FormCard>
      <WhenLoaded>
        <PanelEditor />
      </WhenLoaded>
    </FormFrame>
  );
}
