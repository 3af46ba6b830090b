import { ArrowClockwise16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";

/** Stands where a part of the page would be whose code could not be loaded. */
export function PartFailed({ retry }: { retry: () => void }) {
  const { t } = useTranslation("core");
  return (
    <div role="alert" className="m-auto flex flex-wrap items-center justify-center gap-2 p-2 text-muted">
      {t("core:components.loadFailed.part")}
      <Button size="small" startIcon={<ArrowClockwise16Regular />} onClick={retry}>
        {t("core:components.loadFailed.reload")}
      </Button>
    </div>
  );
}
