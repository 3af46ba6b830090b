import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

/** Counts at the end of a row, with a tooltip. */
export function RowCount({ tooltipKey, children }: { tooltipKey: string; children: ReactNode }) {
  const { t } = useTranslation(tooltipKey.split(":")[0]);
  return (
    <ClampedTooltip title={t(tooltipKey)}>
      <span className="min-w-10 text-right tabular-nums">{children}</span>
    </ClampedTooltip>
  );
}
