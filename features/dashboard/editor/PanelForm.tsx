import { useTranslation } from "react-i18next";
import type { InferOutput } from "valibot";
import { dashboardPanel } from "#common/records/dashboard.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { DraftsSaveButton } from "#kit/drafts/DraftsSaveButton.tsx";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { CancelButton } from "#kit/page/CancelButton.tsx";
import { FormStrip } from "#kit/page/FormStrip.tsx";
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
  const draft = useDrafts({ id: draftId, type: "dashboard/panel", mode });
  const { methods, submit, guard, saving } = useRecordForm<Panel, FormValues, InferOutput<typeof schema> & Pick<FormValues, "widgets">>({
    mode,
    item: panel,
    status: panel ? "success" : status,
    empty: { name: "", widgets: [] },
    toValues: ({ name, widgets = [] }) => ({ name, widgets: (widgets ?? []).map(toEntry) }),
    schema: schema as never,
    draft,
    onSubmit: ({ widgets }, { name }) => onSubmit({ name, widgets: widgets.map(withoutId) }),
  });
  const isAwaited = mode === "edit" && !panel;
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-1 flex-col gap-4">
      <CardBox title={t("dashboard:components.panelForm.sectionTitle.mainInfo")} status={isAwaited ? "loading" : undefined}>
        <div className="grid md:grid-cols-3">
          <InputTextField name="name" label={t("dashboard:components.panelForm.fieldLabel.name")} required markDirty />
        </div>
      </CardBox>
      {!isAwaited && <PanelEditor />}
      <RequiredFieldsInfo />
      <FormStrip start={<DraftsSaveButton draft={draft} urlNavigate="/dashboard" confirm={guard} />}>
        <CancelButton urlNavigate="/dashboard" />
        <FormSaveButton mode={mode} status={saving} />
      </FormStrip>
    </FormWrapper>
  );
}
