import type { ReactNode } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { LoadErrorMessage } from "#kit/feedback/PartFailed.tsx";
import { ContestedFields } from "#kit/form/ContestedFields.tsx";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import type { Contested, Side } from "#kit/form/useBothChanges.ts";

/** A pane of the settings page: one column that scrolls, above what it all leads to. */
export const PaneFrame = ({ children, above, footer }: { children: ReactNode; above?: ReactNode; footer?: ReactNode }) => (
  <div className="flex min-h-0 flex-1 flex-col">
    <div className="min-h-0 flex-1 overflow-y-auto">
      <div className="flex max-w-132 flex-col gap-5 p-4 lg:px-6 lg:py-5">{children}</div>
    </div>
    <div aria-live="polite" className="flex-none px-4 [&_.ContestedField:last-child]:border-0">
      {above}
    </div>
    {footer && <div className="flex flex-none justify-end border-t border-line px-4 py-3">{footer}</div>}
  </div>
);

type SettingsPaneProps<V extends FieldValues> = {
  form: {
    methods: UseFormReturn<V, unknown, any>;
    submit: () => unknown;
    status: RequestStatus;
    canSave?: boolean;
    retry?: () => void;
    contested?: Contested[];
    choose?: (one: Contested, side: Side) => void;
  };
  /** Whoever may not change anything here has nothing to save. */
  canWrite: boolean;
  children: ReactNode;
};

/** Shows the fields of a settings form with a save button. */
export function SettingsPane<V extends FieldValues>({ form, canWrite, children }: SettingsPaneProps<V>) {
  const { t } = useTranslation("settings");
  const { methods, submit, status, canSave = true, retry, contested = [], choose } = form;
  const save = <FormSaveButton label={t("settings:components.form.buttonLabel.save")} status={status} disabled={!canSave} />;
  return (
    <FormWrapper methods={methods} goesOn className="contents" formProps={{ onSubmit: submit }}>
      <PaneFrame above={choose && <ContestedFields list={contested} choose={choose} />} footer={canWrite && save}>
        {retry && <LoadErrorMessage retry={retry} />}
        {children}
      </PaneFrame>
    </FormWrapper>
  );
}
