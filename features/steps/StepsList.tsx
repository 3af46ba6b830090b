/*
 * Shows the steps as a dictionary list with icons around the note: automations before it, the
 * step's type and default mark after it. The icons sit in slots that are rendered even when empty,
 * which keeps the columns aligned from `sm` upwards. On narrower screens empty slots are hidden.
 */
import { FlashRegular, StarRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { StepTypeIcon } from "./StepTypeIcon.tsx";
import { steps, type StepEntry } from "./store.ts";

/** Fixed width, so that icons are aligned even if a step lacks some of them. */
const iconSlot = "flex flex-none max-sm:empty:hidden sm:w-4";

function AutomationsIcon({ automations }: StepEntry) {
  // Missing automations count as 0. `count` is also passed to the translation, where i18next uses
  // it to choose the plural form.
  const count = automations?.length ?? 0;
  const { t } = useTranslation("steps");
  return (
    <span className={iconSlot}>
      {count > 0 && <ActionIcon icon={FlashRegular} title={t("steps:pages.list.tooltip.automationCount", { count })} />}
    </span>
  );
}

/**
 * `default` is a reserved word, so it is renamed when destructured.
 */
function StepIcons({ type, default: isDefault }: StepEntry) {
  const { t } = useTranslation("steps");
  return (
    <>
      <span className={iconSlot}>
        <StepTypeIcon type={type} />
      </span>
      <span className={iconSlot}>
        {isDefault && <ActionIcon icon={StarRegular} title={t("steps:pages.list.tooltip.showSelection")} className="text-accent-ink" />}
      </span>
    </>
  );
}

const filters = filterPanel(steps, () => import("./StepsFilters.tsx"));

/**
 * Returning an element lets `AutomationsIcon` call its hooks as a component of its own, not as
 * part of the list that calls this function.
 */
const renderAutomationsIcon = (step: StepEntry) => <AutomationsIcon {...step} />;
const renderStepIcons = (step: StepEntry) => <StepIcons {...step} />;

export const StepsList = () => (
  <DictionaryListPage of={steps} beforeNote={renderAutomationsIcon} afterNote={renderStepIcons} filters={filters} />
);
