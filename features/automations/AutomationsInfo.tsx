/*
 * Describes automations as read-only rows with an icon, a tooltip and text. The hook returns a
 * function that converts one entry, and the list component applies it to its entries below a note
 * that says where they were defined. Archiving rules are put into words by the same hook as in the
 * editor.
 */
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { InfoRows, type InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import type { AutomationEntry } from "./rules.ts";
import { automationTypeIcons } from "./types.ts";
import { useRuleText } from "./useRuleText.ts";

/** Returns a function that describes an automation for a list row. */
export function useAutomationRow() {
  const { t } = useTranslation("automations");
  const ruleText = useRuleText();
  return ({ type, messageAccount, template, survey, quiz, archivation }: AutomationEntry): InfoBoxRow => {
    // Missing parts become dashes, so a mail without a template still shows its account.
    const email = `${messageAccount?.email ?? "-"} / ${template?.name ?? "-"}`;
    // For a form or a test the email is optional, so it is mentioned only if both the account and
    // the template exist.
    const emailSubtext = messageAccount && template ? email : undefined;
    // The texts of all four types are built for each entry, so each related record must be allowed
    // to be missing here.
    const texts = {
      mail: { text: email },
      form: { text: survey?.name ?? "-", subtext: emailSubtext },
      test: { text: quiz?.name ?? "-", subtext: emailSubtext },
      archivation: { text: archivation && ruleText(archivation) },
    };
    return { icon: automationTypeIcons[type], tooltip: t(`automations:type.${type}`), disableTruncate: true, ...texts[type] };
  };
}

type AutomationsInfoProps = {
  automations: AutomationEntry[];
  /** Whether the automations were defined for the step in one vacancy, where they replace the step's default ones. */
  isVacancyStepAutomations?: boolean;
};

/** Lists the automations of a step. */
export function AutomationsInfo({ automations, isVacancyStepAutomations = false }: AutomationsInfoProps) {
  const { t } = useTranslation("automations");
  const toRow = useAutomationRow();
  const iconClassName = isVacancyStepAutomations ? "text-accent-ink" : "";
  return (
    <div className="flex flex-col gap-2">
      <Alert severity="info">{t(`automations:source.${isVacancyStepAutomations ? "vacancy" : "step"}`)}</Alert>
      <InfoRows list={automations.map((entry) => ({ ...toRow(entry), iconClassName }))} className="grid-cols-1" />
    </div>
  );
}
