import { SaveRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useMediaQuery, type Theme } from "@mui/material";
import type { ReactNode } from "react";
import { useFormContext, type FieldValues } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { wayBack } from "#core/navigation/keepPlaces.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { pickChanges } from "../form/changeMarks.ts";
import type { Drafts } from "./useDrafts.ts";

type DraftsSaveButtonProps = {
  draft: Drafts;
  /** What the list of drafts calls it; the form's own name unless said otherwise. */
  name?: string | ((values: FieldValues) => string);
  urlNavigate?: string;
  confirm?: { updateBlockState: (flag: boolean) => unknown };
  /** Leaves a form that has no page of its own. */
  onLeave?: () => void;
  className?: string;
  children?: ReactNode;
};

/** Keeps what was typed for later and leaves the form. */
export function DraftsSaveButton({ draft, name, urlNavigate = "../", confirm, onLeave, className = "", children }: DraftsSaveButtonProps) {
  const { t } = useTranslation("drafts");
  const form = useFormContext();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("md"));
  const navigate = useNavigate();
  const { to } = useReturnTo({ noUrl: urlNavigate });

  function save() {
    const values = form.getValues();
    const title = typeof name === "function" ? name(values) : (name ?? values.name);
    if (!draft.save(title || "Empty", pickChanges(form))) return;
    confirm?.updateBlockState(false);
    // the blocker is taken out first
    setTimeout(() => (onLeave ? onLeave() : void navigate(to, { replace: true, state: wayBack })), 0);
  }
  return (
    <ClampedTooltip title={t("drafts:components.saveButton.tooltip.saveValuesToDraft")}>
      <Button
        fullWidth
        variant={isPhone ? "outlined" : "text"}
        startIcon={<SaveRegular fontSize={16} />}
        className={`md:w-auto! ${className}`}
        onClick={save}
      >
        {children ?? t("drafts:components.saveButton.buttonLabel.saveDraft")}
      </Button>
    </ClampedTooltip>
  );
}
