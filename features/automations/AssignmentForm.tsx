import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Template } from "#common/records/template.ts";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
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
  automation: AutomationEntry & { type: AssignedType };
  /** The candidate who enters the step. */
  person: { name: string; email?: string | null };
  /** The previous answer. */
  chosen?: AssignmentAnswer["additional"];
};

const at = (property: string) => property;

export function AssignmentForm({
  automation,
  person,
  chosen,
  onAnswer,
}: AssignmentFormProps & { onAnswer: (answer: AssignmentAnswer) => void }) {
  const { type, template, messageAccount } = automation;
  const { words, property, reads } = assignments[type];
  const { t } = useTranslation([words, "automations"]);
  const can = useCan();
  const { actions, close } = useCurrentModal();
  const findTemplate = useRecordLookup<Template>("template");
  const hasLetter = !!template && !!messageAccount;
  const offersLetter = hasLetter && !!person.email;
  const usual = emailTemplate(type, template?.text);

  const begun = { ...toAutomationForm(automation), ...chosen };
  const methods = useForm({
    defaultValues: { ...begun, mailSend: offersLetter && begun.mailSend },
    resolver: formResolver(automationSchema),
  });
  const [text, setText] = useState(typeof chosen?.text === "string" ? chosen.text : usual);
  const isSent = useWatch({ control: methods.control, name: "mailSend" });

  useDialogForm(methods, async ({ [property]: id, mailSend, templateId, messageAccountId, theme }) => {
    const letter = mailSend && { templateId, messageAccountId, theme: theme.trim(), text };
    onAnswer({ enable: true, additional: { [property]: id, mailSend, ...letter } });
    return true;
  });
  useMountEffect(() => {
    const decline = () => {
      onAnswer({ enable: false });
      close();
    };
    actions({ cancel: decline }, { rewrite: true });
  });

  const told = (name: string) => t(`${words}:modals.automationsApply.alert.text.${name}`, { name: person.name, mail: person.email ?? "" });
  const isChanged = text !== usual;
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      <Alert severity="info">{told(offersLetter && isSent ? "withMail" : "main")}</Alert>
      {hasLetter && !person.email && <Alert severity="error">{told("error")}</Alert>}
      <AssignmentFields
        type={type}
        at={at}
        markDirty
        canChoose={can(reads)}
        hasLetter={offersLetter}
        canWrite={can("messages.module.candidates.write")}
        onTemplate={(id) => setText(emailTemplate(type, findTemplate(id)?.text))}
        letterTool={
          <TextRecraftButton
            modalData={{ title: t(`${words}:modals.automationsApply.title`), text, onSubmit: setText }}
            tooltip={isChanged ? t("automations:previewChanged") : undefined}
            iconProps={{ className: isChanged ? "animate-pulse text-accent-ink" : "text-muted" }}
            className="self-start"
          />
        }
      />
    </FormWrapper>
  );
}
