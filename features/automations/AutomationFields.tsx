/*
 * Chooses and shows the inputs for an automation according to its type. AutomationFields is the
 * entry point when the type is known: archiving has a component of its own, a mail gets the email
 * inputs, and a form or a test gets a picker with an optional email. AssignmentFields can also be
 * used directly, with flags that hide parts the user may not change. The components hold no values
 * themselves; they read and write the surrounding form through the names that fieldName returns.
 */
import Alert from "@mui/material/Alert";
import type { ReactNode } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { AutomationType } from "#common/records/automation.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { MessagesAccountSelectField } from "../messages/public.ts";
import { TemplatesSingleSelectField } from "../templates/public.ts";
import { assignmentPickers } from "./assignmentPickers.tsx";
import { assignments, type AssignedType } from "./assignments.ts";
import { ArchivationFields, type AutomationFieldsProps } from "./ArchivationFields.tsx";

/**
 * Used for a mail, where the email is the whole automation, and for a form or a test whose switch
 * is on. The schema requires these three fields in the same two cases.
 */
function EmailFields({ fieldName, markDirty, onSelectTemplate }: AutomationFieldsProps & { onSelectTemplate?: (id: string) => void }) {
  const { t } = useTranslation("automations");
  return (
    <div className="grid gap-5 md:grid-cols-3">
      <MessagesAccountSelectField name={fieldName("messageAccountId")} required markDirty={markDirty} />
      <InputTextField name={fieldName("theme")} required markDirty={markDirty} label={t("automations:fieldLabel.theme")} />
      <TemplatesSingleSelectField
        name={fieldName("templateId")}
        required
        markDirty={markDirty}
        label={t("automations:fieldLabel.mailTemplate")}
        onChange={onSelectTemplate}
      />
    </div>
  );
}

export type AssignmentFieldsProps = AutomationFieldsProps & {
  type: AssignedType;
  /** Whether the user may select another form or test. */
  canSelect?: boolean;
  /**
   * Whether an email is possible at all; if false, the switch is hidden together with the email's
   * fields.
   */
  hasEmail?: boolean;
  /** Whether the user may edit the email. */
  canEditEmail?: boolean;
  /**
   * Receives the id of the selected template, so that the caller can update a text it keeps
   * outside the form.
   */
  onSelectTemplate?: (id: string) => void;
  /** Shown below the email. */
  emailTool?: ReactNode;
};

/** Selects what is assigned, and whether an email with the link is sent. */
export function AssignmentFields(props: AssignmentFieldsProps) {
  // The flags default to true, so AutomationFields, which passes none of them, shows the complete
  // set.
  const { type, fieldName, markDirty, canSelect = true, hasEmail = true, canEditEmail = true, onSelectTemplate, emailTool } = props;
  const { t } = useTranslation("automations");
  // Watched through fieldName, so it follows "mailSend" in a dialog and "automations.0.mailSend"
  // in the first row of a list.
  const sendsEmail: boolean = useWatch({ name: fieldName("mailSend") });
  // The property and the picker are looked up by the same type, so a form's picker writes
  // "surveyId" and a test's writes "quizId".
  const { property } = assignments[type];
  const Picker = assignmentPickers[type];
  return (
    <>
      {canSelect && <Picker name={fieldName(property)} required markDirty={markDirty} />}
      {hasEmail && (
        <div className="flex items-center gap-1">
          <SwitchField name={fieldName("mailSend")} markDirty={markDirty} label={t(`automations:mailSend.label.${type}`)} />
          <TooltipIcon title={t(`automations:mailSend.tooltip.${type}`)} />
        </div>
      )}
      {hasEmail && canEditEmail && sendsEmail && (
        <>
          <EmailFields {...{ fieldName, markDirty, onSelectTemplate }} />
          {emailTool}
        </>
      )}
    </>
  );
}

/** Edits an automation whose type is selected. */
export function AutomationFields({ type, ...props }: AutomationFieldsProps & { type: AutomationType }) {
  const { t } = useTranslation("automations");
  // Returning here also narrows the type: after the check for "mail" below, a form or a test
  // remains, as AssignmentFields requires.
  if (type === "archivation") return <ArchivationFields {...props} />;
  return (
    <div className="flex flex-col gap-5">
      <Alert severity="info">{t(`automations:info.${type}`)}</Alert>
      {type === "mail" ? <EmailFields {...props} /> : <AssignmentFields type={type} {...props} />}
    </div>
  );
}
