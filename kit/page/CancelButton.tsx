import Button from "@mui/material/Button";
import { memo, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { backNavigation } from "#core/navigation/restoreScroll.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";

type CancelButtonProps = {
  /** URL to open if the page from which the user came is unknown. */
  urlNavigate?: string;
  /** Closes a form without a page of its own. */
  onLeave?: () => void;
};

/** Leaves a form without saving, and replaces it in the history. */
export const CancelButton = memo(({ urlNavigate = "../", onLeave }: CancelButtonProps) => {
  const { t } = useTranslation("core");
  const { to } = useReturnTo({ noUrl: urlNavigate });
  const navigate = useNavigate();
  function leave(event: MouseEvent) {
    // Prevents the form's reset, which would briefly show the initial values.
    event.preventDefault();
    if (onLeave) onLeave();
    else void navigate(to, { replace: true, state: backNavigation });
  }
  return (
    <Button type="reset" variant="outlined" color="error" className="w-full md:w-auto" onClick={leave}>
      {t("core:components.cancelButton.cancel")}
    </Button>
  );
});
