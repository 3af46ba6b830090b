import { DraftsRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { useDrafts } from "./useDrafts.ts";

type IndicatorProps = { id?: string | null; className?: string };

function Indicator({ className = "", onRemove }: Pick<IndicatorProps, "className"> & { onRemove: () => void }) {
  const { t } = useTranslation("drafts");
  const label = t("drafts:components.indicator.tooltip.removeDraft");
  return (
    <ClampedTooltip title={label}>
      <IconButton aria-label={label} className={`text-warning! ${className}`} onClick={onRemove}>
        <DraftsRegular fontSize={20} />
      </IconButton>
    </ClampedTooltip>
  );
}

/** Shows that a form contains a draft. A click deletes the draft and restores the record's values. */
export function DraftsIndicator({ id, className }: IndicatorProps) {
  const { isCache: hasDraft, formId, remove } = useDrafts({ id });
  if (!hasDraft) return null;
  return (
    // Keeps the page visible while the translations load.
    <Suspense>
      <Indicator className={className} onRemove={() => remove(formId)} />
    </Suspense>
  );
}
