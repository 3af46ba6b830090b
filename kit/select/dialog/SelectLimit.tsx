import { useTranslation } from "react-i18next";
import { TooltipIcon } from "../../feedback/TooltipIcon.tsx";

/** Number of values that can still be selected: next to the buttons, or above them on phones. */
export function SelectLimit({ total, remain }: { total: number; remain: number }) {
  const { t } = useTranslation("core");
  return (
    <div className="flex items-center gap-1.5 text-muted max-md:px-5 max-md:py-2 md:absolute md:bottom-3 md:left-5 md:h-8">
      <output>{remain}</output>
      <TooltipIcon title={t("core:modals.selectModal.tooltip.info", { total, remain })} />
    </div>
  );
}
