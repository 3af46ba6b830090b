import { ArrowClockwise16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import type { MouseEvent, ReactNode } from "react";
import { useTranslation } from "react-i18next";

type LoadErrorMessageProps = {
  retry: () => void;
  /** Name of the missing content, if the context does not show it. */
  children?: ReactNode;
};

/** Message in place of content that failed to load, with a retry button. */
export function LoadErrorMessage({ retry, children }: LoadErrorMessageProps) {
  const { t } = useTranslation("core");
  function handleClick({ currentTarget }: MouseEvent<HTMLElement>) {
    // Keeps the focus in the dialog, since the button disappears.
    currentTarget.closest<HTMLElement>("[role=dialog]")?.focus({ preventScroll: true });
    retry();
  }
  return (
    <div role="alert" className="m-auto flex flex-wrap items-center justify-center gap-2 p-2 text-muted">
      {children ?? t("core:components.loadFailed.part")}
      <Button size="small" startIcon={<ArrowClockwise16Regular />} onClick={handleClick}>
        {t("core:components.loadFailed.reload")}
      </Button>
    </div>
  );
}
