import { useEffect, useRef } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { CandidatesStep } from "#common/records/candidateHiring.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextAreaField } from "#kit/form/InputTextAreaField.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";

type StepNoteFormProps = {
  /** Id of the record with the candidate's status and note on the step. Omitted if the candidate was never on the step. */
  id?: Id;
  /** Whether the note is the reason for a rejection. */
  isReason?: boolean;
  send: (note: string) => Promise<boolean>;
};

export function StepNoteForm({ id, isReason = false, send }: StepNoteFormProps) {
  const { t } = useTranslation("candidates");
  const note = useRecord<CandidatesStep>("candidatesStep", id)?.note ?? "";
  const methods = useForm({ defaultValues: { note } });
  const previousNote = useRef(note);
  useEffect(() => {
    if (note === previousNote.current) return;
    const typed = methods.getValues("note");
    const isEdited = typed && typed !== previousNote.current && typed.trim() !== note.trim();
    // if a colleague changes the note too, the form contains both texts
    methods.setValue("note", isEdited ? [note, typed].filter(Boolean).join("\n\n") : note);
    previousNote.current = note;
  }, [note, methods]);
  useEffect(() => methods.setFocus("note"), [methods]);
  useDialogForm(methods, (values) => send(values.note));
  return (
    <FormWrapper methods={methods} className="grid gap-3 px-5 pt-1 pb-5">
      {isReason && <p className="text-text">{t("candidates:modals.stepBoxStepper.messages.specified")}</p>}
      <InputTextAreaField name="note" minRows={2} aria-label={t("candidates:modals.stepBoxStepper.titleNote")} />
    </FormWrapper>
  );
}
