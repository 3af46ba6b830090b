import { SaveRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { backNavigation } from "#core/navigation/restoreScroll.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

type DraftsSaveButtonProps = {
  /** Returns false if saving failed. */
  save: () => boolean;
  /** URL to open after saving, if the navigation state contains no page to return to. */
  urlNavigate?: string;
  /** Confirmation of unsaved changes, which is turned off once the draft is saved. */
  confirm?: { updateBlockState: (flag: boolean) => unknown };
  /** Closes the form if it is not a page, but in a dialog, for example. */
  onLeave?: () => void;
};

/** Saves a draft and leaves the form. */
export function DraftsSaveButton({ save, urlNavigate = "../", confirm, onLeave }: DraftsSaveButtonProps) {
  const { t } = useTranslation("drafts");
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("md"));
  const navigate = useNavigate();
  const { to } = useReturnTo({ noUrl: urlNavigate });

  function leave() {
    if (!save()) return;
    confirm?.updateBlockState(false);
    // Runs after the navigation blocker is removed.
    setTimeout(() => (onLeave ? onLeave() : void navigate(to, { replace: true, state: backNavigation })), 0);
  }
  return (
    <ClampedTooltip title={t("drafts:components.saveButton.tooltip.saveValuesToDraft")}>
      <Button
        fullWidth
        variant={isPhone ? "outlined" : "text"}
        startIcon={<SaveRegular fontSize={16} />}
        className="md:w-auto!"
        onClick={leave}
      >
        {t("drafts:components.saveButton.buttonLabel.saveDraft")}
      </Button>
    </ClampedTooltip>
  );
}
