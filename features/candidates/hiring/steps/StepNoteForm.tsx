import { useEffect } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextAreaField } from "#kit/form/InputTextAreaField.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";

type StepNoteFormProps = {
  note?: string | null;
  /** It is the reason of a rejection. */
  isReason?: boolean;
  send: (note: string) => Promise<boolean>;
};

export function StepNoteForm({ note, isReason = false, send }: StepNoteFormProps) {
  const { t } = useTranslation("candidates");
  const methods = useForm({ defaultValues: { note: note ?? "" } });
  useEffect(() => methods.setFocus("note"), []);
  useDialogForm(methods, (values) => send(values.note));
  return (
    <FormWrapper methods={methods} className="grid gap-3 px-5 pt-1 pb-5">
      {isReason && <p className="text-text">{t("candidates:modals.stepBoxStepper.messages.specified")}</p>}
      <InputTextAreaField name="note" minRows={2} aria-label={t("candidates:modals.stepBoxStepper.titleNote")} />
    </FormWrapper>
  );
}
