import { DraftsRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { useDrafts } from "./useDrafts.ts";

/** Tells that a form shows a draft; a click drops the draft and brings the record's own values back. */
export function DraftsIndicator({ id, className = "" }: { id?: string | null; className?: string }) {
  const { t } = useTranslation("drafts");
  const { isCache, formId, remove } = useDrafts({ id });
  if (!isCache) return null;
  const label = t("drafts:components.indicator.tooltip.removeDraft");
  return (
    <ClampedTooltip title={label}>
      <IconButton aria-label={label} className={`text-warning! ${className}`} onClick={() => remove(formId)}>
        <DraftsRegular fontSize={20} />
      </IconButton>
    </ClampedTooltip>
  );
}
