import Alert from "@mui/material/Alert";
import type { ReactNode } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { AutomationType } from "#common/records/automation.ts";
import { TooltipIcon } from "#kit/feedback/TellingMark.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { MessagesAccountSelectField } from "../messages/public.ts";
import { TemplatesSingleSelectField } from "../templates/public.ts";
import { assignmentPickers } from "./assignmentPickers.tsx";
import { assignments, type AssignedType } from "./assignments.ts";
import { ArchivationFields, type AutomationFieldsProps } from "./ArchivationFields.tsx";

function LetterFields({ at, markDirty, onTemplate }: AutomationFieldsProps & { onTemplate?: (id: string) => void }) {
  const { t } = useTranslation("automations");
  return (
    <div className="grid gap-5 md:grid-cols-3">
      <MessagesAccountSelectField name={at("messageAccountId")} required markDirty={markDirty} />
      <InputTextField name={at("theme")} required markDirty={markDirty} label={t("automations:fieldLabel.theme")} />
      <TemplatesSingleSelectField
        name={at("templateId")}
        required
        markDirty={markDirty}
        label={t("automations:fieldLabel.mailTemplate")}
        onChange={onTemplate}
      />
    </div>
  );
}

export type AssignmentFieldsProps = AutomationFieldsProps & {
  type: AssignedType;
  /** Whether the user may select another form or test. */
  canChoose?: boolean;
  hasLetter?: boolean;
  /** Whether the user may edit the letter. */
  canWrite?: boolean;
  onTemplate?: (id: string) => void;
  /** Shown below the letter. */
  letterTool?: ReactNode;
};

/** Selects what is assigned, and whether a letter with the link is sent. */
export function AssignmentFields(props: AssignmentFieldsProps) {
  const { type, at, markDirty, canChoose = true, hasLetter = true, canWrite = true, onTemplate, letterTool } = props;
  const { t } = useTranslation("automations");
  const isSent: boolean = useWatch({ name: at("mailSend") });
  const { property } = assignments[type];
  const Picker = assignmentPickers[type];
  return (
    <>
      {canChoose && <Picker name={at(property)} required markDirty={markDirty} />}
      {hasLetter && (
        <div className="flex items-center gap-1">
          <SwitchField name={at("mailSend")} markDirty={markDirty} label={t(`automations:mailSend.label.${type}`)} />
          <TooltipIcon title={t(`automations:mailSend.tooltip.${type}`)} />
        </div>
      )}
      {hasLetter && canWrite && isSent && (
        <>
          <LetterFields {...{ at, markDirty, onTemplate }} />
          {letterTool}
        </>
      )}
    </>
  );
}

/** Edits an automation whose type is selected. */
export function AutomationFields({ type, ...props }: AutomationFieldsProps & { type: AutomationType }) {
  const { t } = useTranslation("automations");
  if (type === "archivation") return <ArchivationFields {...props} />;
  return (
    <div className="flex flex-col gap-5">
      <Alert severity="info">{t(`automations:info.${type}`)}</Alert>
      {type === "mail" ? <LetterFields {...props} /> : <AssignmentFields type={type} {...props} />}
    </div>
  );
}
