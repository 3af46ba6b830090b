import { useTranslation } from "react-i18next";
import type { InferOutput } from "valibot";
import { dashboardPanel } from "#common/records/dashboard.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { FormCard, FormFrame, WhenArrived } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import type { Panel, WidgetEntry } from "../store.ts";
import { PanelEditor } from "./PanelEditor.tsx";

const { name } = dashboardPanel.fields;
const schema = recordSchema({ fields: { name } }, "dashboard", "components.panelForm.validation");

type FormValues = { name: string; widgets: WidgetEntry[] };
/** What is sent: the widgets always come whole, as new ones. */
export type PanelValues = { name?: string; widgets: Omit<WidgetEntry, "id">[] };

const toEntry = ({ id, type, name, size, coordinates, payload }: WidgetEntry): WidgetEntry => ({
  id,
  type,
  name,
  size,
  coordinates,
  payload,
});
const withoutId = ({ id: _, ...widget }: WidgetEntry) => widget;

type PanelFormProps = {
  mode: "create" | "edit";
  panel?: Panel;
  status: RequestStatus;
  draftId: string;
  onSubmit: (values: PanelValues) => Promise<unknown>;
};

/** The name of a panel, and what stands on it. */
export function PanelForm({ mode, panel, status, draftId, onSubmit }: PanelFormProps) {
  const { t } = useTranslation("dashboard");
  const form = useRecordForm<Panel, FormValues, InferOutput<typeof schema> & Pick<FormValues, "widgets">>({
    mode,
    item: panel,
    status: panel ? "success" : status,
    type: "dashboard/panel",
    draftId,
    empty: { name: "", widgets: [] },
    toValues: ({ name, widgets = [] }) => ({ name, widgets: (widgets ?? []).map(toEntry) }),
    schema: schema as never,
    onSubmit: ({ name, widgets }, names) => onSubmit({ ...(names.includes("name") && { name }), widgets: widgets.map(withoutId) }),
  });
  return (
    <FormFrame form={form} address="/dashboard" hasPage={false}>
      <FormCard title={t("dashboard:components.panelForm.sectionTitle.mainInfo")}>
        <div className="grid md:grid-cols-3">
          <InputTextField name="name" label={t("dashboard:components.panelForm.fieldLabel.name")} required markDirty />
        </div>
      </FormCard>
      <WhenArrived>
        <PanelEditor />
      </WhenArrived>
    </FormFrame>
  );
}
