/*
 * Offers three buttons and passes the chosen status, "success", "unset" or "reject", to
 * `onSelect`. It keeps no state and does not close itself, so the parent decides what follows a
 * choice.
 */
import { ArrowResetRegular, CheckmarkRegular, DismissRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";

/** Asks for the result of the previous step of a dropped card. */
export function StepConfirm({ onSelect }: { onSelect: (status: HiringStepStatus) => void }) {
  const { t } = useTranslation("kanban");
  // The part before the colon is the i18next namespace, so `${texts}.title` becomes
  // "kanban:confirms.title".
  const texts = "kanban:confirms";
  // The label repeats the visible title, so both must use the same key. The middle button's
  // `flex-none!` overrides the row's `*:flex-1`, which keeps it as wide as its text.
  return (
    <div role="dialog" aria-label={t(`${texts}.title`)} className="w-67 px-4 pt-3 pb-4">
      <p className="mb-3 font-semibold text-ink">{t(`${texts}.title`)}</p>
      <div className="flex gap-2 *:min-w-0 *:flex-1">
        <ClampedTooltip title={t(`${texts}.tooltip.successThisStep`)}>
          <Button variant="outlined" className="text-sky-mark" onClick={() => onSelect("success")}>
            <CheckmarkRegular fontSize={20} />
          </Button>
        </ClampedTooltip>
        <Button variant="outlined" className="flex-none! text-warning" startIcon={<ArrowResetRegular />} onClick={() => onSelect("unset")}>
          {t(`${texts}.buttonLabel.resetStep`)}
        </Button>
        <ClampedTooltip title={t(`${texts}.tooltip.rejectThisStep`)}>
          <Button variant="outlined" className="text-rose-mark" onClick={() => onSelect("reject")}>
            <DismissRegular fontSize={20} />
          </Button>
        </ClampedTooltip>
      </div>
    </div>
  );
}
