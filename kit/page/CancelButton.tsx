import Button from "@mui/material/Button";
import { memo, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { backNavigation } from "#core/navigation/keepPlaces.ts";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";

type CancelButtonProps = {
  urlNavigate?: string;
  /** Leaves a form that has no page of its own. */
  onLeave?: () => void;
};

/** The way out of a form without saving; the form leaves no trace in the history. */
export const CancelButton = memo(({ urlNavigate = "../", onLeave }: CancelButtonProps) => {
  const { t } = useTranslation("core");
  const { to } = useReturnTo({ noUrl: urlNavigate });
  const navigate = useNavigate();
  function leave(event: MouseEvent) {
    // the form would flash its first values before it goes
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
