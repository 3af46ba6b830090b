import { FlashRegular, StarRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { StepTypeMark } from "./StepTypeMark.tsx";
import { steps, type StepEntry } from "./store.ts";

/** Fixed width, so that icons are aligned even if a step lacks some of them. */
const place = "flex flex-none max-sm:empty:hidden sm:w-4";

function AutomationsMark({ automationCount: count = 0 }: StepEntry) {
  const { t } = useTranslation("steps");
  return (
    <span className={place}>
      {count > 0 && <ActionIcon icon={FlashRegular} title={t("steps:pages.list.tooltip.automationCount", { count })} />}
    </span>
  );
}

function Marks({ type, default: isDefault }: StepEntry) {
  const { t } = useTranslation("steps");
  return (
    <>
      <span className={place}>
        <StepTypeMark type={type} />
      </span>
      <span className={place}>
        {isDefault && <ActionIcon icon={StarRegular} title={t("steps:pages.list.tooltip.showSelection")} className="text-accent-ink" />}
      </span>
    </>
  );
}

const filters = filterPanel(steps, () => import("./StepsFilters.tsx"));

const automations = (step: StepEntry) => <AutomationsMark {...step} />;
const marks = (step: StepEntry) => <Marks {...step} />;

export const StepsList = () => <DictionaryListPage of={steps} rowStart={automations} rowEnd={marks} filters={filters} />;
