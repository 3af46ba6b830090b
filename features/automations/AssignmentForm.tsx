/*
 * Asks the user to confirm a form or a test for one candidate, and to adjust the email that goes
 * with it. Stored values and an earlier answer are merged into the form's defaults, while the text
 * of the email is kept apart in component state. Confirming validates the form and passes the
 * chosen id and email values to onAnswer; cancelling passes a refusal. Nothing is saved here, so
 * the caller has to act on the answer.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Template } from "#common/records/template.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { TextRecraftButton } from "#kit/markdown/TextRecraftButton.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { assignments, type AssignedType } from "./assignments.ts";
import { AssignmentFields } from "./AutomationFields.tsx";
import { automationSchema, emailTemplate, toAutomationForm, type AutomationEntry } from "./rules.ts";
import type { AssignmentAnswer } from "./useAssignmentDialog.tsx";

export type AssignmentFormProps = {
  /**
   * Narrowed to the assigned types, because the type is used as a key of the assignments table.
   */
  automation: AutomationEntry & { type: AssignedType };
  /** The candidate who enters the step. */
  person: { name: string; email?: string | null };
  /** Values that the user confirmed earlier, to edit them again. */
  previous?: AssignmentAnswer["additional"];
};

/** The form contains a single automation, so its fields are named like the properties. */
const fieldName = (property: string) => property;

export function AssignmentForm({
  automation,
  person,
  previous,
  onAnswer,
}: AssignmentFormProps & { onAnswer: (answer: AssignmentAnswer) => void }) {
  const { type, template, messageAccount } = automation;
  // For a form, property is "surveyId"; for a test, it is "quizId". The same key is read from the
  // submitted values and written to the answer.
  const { namespace, property, readPermission } = assignments[type];
  const { t } = useTranslation([namespace, "automations"]);
  const can = useCan();
  const { actions: setActions, close } = useCurrentModal();
  const findTemplate = useRecordLookup<Template>("template");
  // An email needs both a template and an account; with one of them missing, neither the switch
  // nor the error about a missing address is shown.
  const hasEmail = !!template && !!messageAccount;
  const canSendEmail = hasEmail && !!person.email;
  // For a form whose template text is "Hello", this is "Hello", blank lines and then
  // {{form.link}}.
  const defaultText = emailTemplate(type, template?.text);

  // The earlier answer comes last, so it wins over the stored values; properties that it lacks
  // keep the stored ones.
  const initialValues = { ...toAutomationForm(automation), ...previous };
  const methods = useForm({
    defaultValues: { ...initialValues, mailSend: canSendEmail && initialValues.mailSend },
    resolver: formResolver(automationSchema),
  });
  // An earlier answer has no text if the email was off or its text unknown, and then the default
  // is used. The state changes when another template is selected or the text editor submits.
  const [text, setText] = useState(typeof previous?.text === "string" ? previous.text : defaultText);
  const sendsEmail = useWatch({ control: methods.control, name: "mailSend" });

  useDialogForm(methods, async ({ [property]: id, mailSend, templateId, messageAccountId, theme }) => {
    // without a text, the service uses that of the template, which some users may not read
    const isTextUnknown = text === emailTemplate(type);
    // This is false when the switch is off, and spreading false below adds no properties.
    const email = mailSend && { templateId, messageAccountId, theme: theme.trim(), ...(!isTextUnknown && { text }) };
    // The id is included even if the picker was hidden from the user, since it is among the form's
    // defaults.
    onAnswer({ enable: true, additional: { [property]: id, mailSend, ...email } });
    return true;
  });
  useMountEffect(() => {
    // Cancelling counts as an answer too: the caller is told before the dialog closes, so it isn't
    // left waiting.
    const decline = () => {
      onAnswer({ enable: false });
      close();
    };
    setActions({ cancel: decline }, { rewrite: true });
  });

  const alertText = (name: string) =>
    t(`${namespace}:modals.automationsApply.alert.text.${name}`, { name: person.name, mail: person.email ?? "" });
  // Compared with the text of the automation's own template, so selecting a template with another
  // text also marks it as changed.
  const isTextChanged = text !== defaultText;
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      <Alert severity="info">{alertText(canSendEmail && sendsEmail ? "withMail" : "main")}</Alert>
      {hasEmail && !person.email && <Alert severity="error">{alertText("error")}</Alert>}
      <AssignmentFields
        type={type}
        fieldName={fieldName}
        markDirty
        canSelect={can(readPermission)}
        hasEmail={canSendEmail}
        canEditEmail={can("messages.module.candidates.write")}
        onSelectTemplate={(id) => setText(emailTemplate(type, findTemplate(id)?.text))}
        emailTool={
          <TextRecraftButton
            modalData={{ title: t(`${namespace}:modals.automationsApply.title`), text, onSubmit: setText }}
            tooltip={isTextChanged ? t("automations:previewChanged") : undefined}
            iconProps={{ className: isTextChanged ? "animate-pulse text-accent-ink" : "text-muted" }}
            className="self-start"
          />
        }
      />
    </FormWrapper>
  );
}
