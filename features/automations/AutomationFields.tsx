import { InfoRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { AutomationType } from "#common/records/automation.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { MessagesAccountSelectField } from "../messages/public.ts";
import { QuizzesSingleSelectField } from "../quizzes/public.ts";
import { SurveysSingleSelectField } from "../surveys/public.ts";
import { TemplatesSingleSelectField } from "../templates/public.ts";
import { ArchivationFields, type AutomationFieldsProps } from "./ArchivationFields.tsx";

function LetterFields({ at, markDirty }: AutomationFieldsProps) {
  const { t } = useTranslation("automations");
  return (
    <div className="grid gap-5 md:grid-cols-3">
      <MessagesAccountSelectField name={at("messageAccountId")} required markDirty={markDirty} />
      <InputTextField name={at("theme")} required markDirty={markDirty} label={t("automations:fieldLabel.theme")} />
      <TemplatesSingleSelectField name={at("templateId")} required markDirty={markDirty} label={t("automations:fieldLabel.mailTemplate")} />
    </div>
  );
}

/** What is assigned, and whether a letter with its link goes along. */
function AssignmentFields({ type, ...props }: AutomationFieldsProps & { type: "form" | "test" }) {
  const { t } = useTranslation("automations");
  const { at, markDirty } = props;
  const hasLetter: boolean = useWatch({ name: at("mailSend") });
  return (
    <>
      {type === "form" ? (
        <SurveysSingleSelectField name={at("surveyId")} required markDirty={markDirty} />
      ) : (
        <QuizzesSingleSelectField name={at("quizId")} required markDirty={markDirty} />
      )}
      <div className="flex items-center gap-1">
        <SwitchField name={at("mailSend")} markDirty={markDirty} label={t(`automations:mailSend.label.${type}`)} />
        <ClampedTooltip title={t(`automations:mailSend.tooltip.${type}`)}>
          <InfoRegular fontSize={16} className="text-muted" />
        </ClampedTooltip>
      </div>
      {hasLetter && <LetterFields {...props} />}
    </>
  );
}

/** The fields of an automation whose type is chosen. */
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
