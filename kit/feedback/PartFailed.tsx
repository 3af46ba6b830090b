import { ArrowClockwise16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import type { MouseEvent, ReactNode } from "react";
import { useTranslation } from "react-i18next";

type PartFailedProps = { retry: () => void; /** What is missing, where the place does not tell. */ children?: ReactNode };

/** Stands where a part of the page would be that could not be loaded. */
export function LoadErrorMessage({ retry, children }: PartFailedProps) {
  const { t } = useTranslation("core");
  function press({ currentTarget }: MouseEvent<HTMLElement>) {
    // the button goes, and a dialog around it hears no key unless the focus stays inside
    currentTarget.closest<HTMLElement>("[role=dialog]")?.focus({ preventScroll: true });
    retry();
  }
  return (
    <div role="alert" className="m-auto flex flex-wrap items-center justify-center gap-2 p-2 text-muted">
      {children ?? t("core:components.loadFailed.part")}
      <Button size="small" startIcon={<ArrowClockwise16Regular />} onClick={press}>
        {t("core:components.loadFailed.reload")}
      </Button>
    </div>
  );
}
