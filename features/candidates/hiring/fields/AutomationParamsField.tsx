import { Warning16Regular } from "@fluentui/react-icons";
import { useEffect, useId } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import {
  automationTypeIcons,
  offeredTypes,
  useAutomationEntities,
  useAutomationRow,
  type AutomationAnswer,
  type AutomationEntry,
} from "#features/automations/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { CheckboxField } from "#kit/form/CheckboxField.tsx";
import { hasLetter, type Entering } from "./automationParams.ts";

const texts = "candidates:components.vacanciesField.stepAutomationParamsField";

type ParamProps = { name: string; automation: AutomationEntry; mayWrite: boolean };

function ParamField({ name, automation, mayWrite }: ParamProps) {
  const { t } = useTranslation("candidates");
  const { setValue } = useFormContext();
  const isOn: boolean = useWatch({ name });
  const { text, subtext } = useAutomationRow()(automation);
  const { type } = automation;
  const Icon = automationTypeIcons[type];
  const isLetter = type === "mail";

  // an address that comes or goes decides anew about letters
  useEffect(() => {
    if (isLetter) setValue(name, mayWrite);
  }, [mayWrite]);

  return (
    <li className="flex items-start gap-2">
      <CheckboxField
        name={name}
        disabled={isLetter && !mayWrite}
        label={
          <span className="flex items-start gap-2">
            <Icon fontSize={16} className={`mt-0.5 flex-none ${isOn ? "text-accent-ink" : "text-muted"}`} />
            <span>
              {text}
              {subtext && <span className="block text-xs text-muted">{subtext}</span>}
            </span>
          </span>
        }
      />
      {!mayWrite && hasLetter(automation) && (
        <ClampedTooltip title={t(`${texts}.tooltip.cantSendEmail`)}>
          <span className="mt-2 flex flex-none text-warning">
            <Warning16Regular />
          </span>
        </ClampedTooltip>
      )}
      {/* the button that opens the letter, form or test to change it stands here once there are such */}
    </li>
  );
}

/** Lets the user decide what happens by itself on the step that is entered: a list made by `automationParamsFor`. */
export function AutomationParamsField({ name, person }: { name: string; person: Entering }) {
  const { t } = useTranslation("candidates");
  const titleId = useId();
  const { get } = useAutomationEntities();
  const params: AutomationAnswer[] = useWatch({ name }) ?? [];
  const rows = params.flatMap(({ id }, index) => {
    const automation = get(id);
    // what cannot be done yet is nothing to decide about
    return automation && offeredTypes.includes(automation.type) ? [{ automation, name: `${name}.${index}.enable` }] : [];
  });
  if (!rows.length) return null;
  return (
    <div role="group" aria-labelledby={titleId}>
      <p id={titleId} className="mb-1 text-xs font-semibold text-muted">
        {t(`${texts}.divider.automations`)}
      </p>
      <ul>
        {rows.map((row) => (
          <ParamField key={row.automation.id} {...row} mayWrite={!!person.email} />
        ))}
      </ul>
    </div>
  );
}
