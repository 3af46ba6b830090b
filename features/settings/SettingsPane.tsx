/*
 * Provides the common layout of the settings tabs and, built on it, the version for forms.
 * `SettingsPane` takes the form state from its caller and puts the fields in the scrolling column,
 * conflicts above the footer and the save button in it. The area for conflicts is rendered even
 * when empty, because screen readers announce changes reliably only in a live region that already
 * exists.
 */
import type { ReactNode } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { ConflictFields } from "#kit/form/ConflictFields.tsx";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import type { Conflict, Side } from "#kit/form/useRecordMerging.ts";

/** Shows a pane of the settings page: a column that scrolls, with a fixed footer. */
export const PaneFrame = ({ children, aboveFooter, footer }: { children: ReactNode; aboveFooter?: ReactNode; footer?: ReactNode }) => (
  <div className="flex min-h-0 flex-1 flex-col">
    <div className="min-h-0 flex-1 overflow-y-auto">
      <div className="flex max-w-132 flex-col gap-5 p-4 lg:px-6 lg:py-5">{children}</div>
    </div>
    <div aria-live="polite" className="flex-none px-4 [&_.ContestedField:last-child]:border-0">
      {aboveFooter}
    </div>
    {footer && <div className="flex flex-none justify-end border-t border-line px-4 py-3">{footer}</div>}
  </div>
);

/**
 * `V` is the type of the form's values, so forms with different fields can share this pane.
 */
type SettingsPaneProps<V extends FieldValues> = {
  form: {
    /**
     * `any` stands for the values after validation, so that forms whose schema changes the type
     * are accepted too.
     */
    methods: UseFormReturn<V, unknown, any>;
    submit: () => unknown;
    status: RequestStatus;
    /**
     * Counts as true if omitted. The owner form sets it to false until another user is selected.
     */
    canSave?: boolean;
    /**
     * Its presence is the signal that loading failed: the error message appears above the fields
     * if and only if it is passed.
     */
    retry?: () => void;
    conflicts?: Conflict[];
    /**
     * Conflicts are shown only if this is passed, since the user could not resolve them without
     * it.
     */
    selectSide?: (conflict: Conflict, side: Side) => void;
  };
  /** Whether the user may change these settings. Otherwise, there is no save button. */
  canWrite: boolean;
  children: ReactNode;
};

/** Shows the fields of a settings form with a save button. */
export function SettingsPane<V extends FieldValues>({ form, canWrite, children }: SettingsPaneProps<V>) {
  const { t } = useTranslation("settings");
  const { methods, submit, status, canSave = true, retry, conflicts = [], selectSide } = form;
  const saveButton = <FormSaveButton label={t("settings:components.form.buttonLabel.save")} status={status} disabled={!canSave} />;
  // The class "contents" takes the form element out of the layout, so that the frame can fill the
  // surrounding flex column. The footer is still inside the form, which lets its button submit it.
  return (
    <FormWrapper methods={methods} staysEditable className="contents" formProps={{ onSubmit: submit }}>
      <PaneFrame aboveFooter={selectSide && <ConflictFields list={conflicts} onSelect={selectSide} />} footer={canWrite && saveButton}>
        {retry && <LoadErrorMessage retry={retry} />}
        {children}
      </PaneFrame>
    </FormWrapper>
  );
}
