import { ArrowClockwiseRegular, BoxRegular, CloudOffRegular, SearchRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { EmptyStateBox } from "../page/EmptyStateBox.tsx";

/** A list without records. */
export function NoDataPlaceholder() {
  const { t } = useTranslation("core");
  return <EmptyStateBox icon={<BoxRegular />}>{t("core:components.commonList.noData")}</EmptyStateBox>;
}

/** A list in which nothing fits what was asked for. */
export function NoMatchPlaceholder() {
  const { t } = useTranslation("core");
  return (
    <EmptyStateBox reason="noMatch" icon={<SearchRegular />}>
      {t("core:components.commonTable.noItemsText")}
    </EmptyStateBox>
  );
}

/** A list that could not be loaded; the button tries again. */
export function LoadFailedPlaceholder({ onReload }: { onReload?: () => void }) {
  const { t } = useTranslation("core");
  return (
    <EmptyStateBox reason="failed" icon={<CloudOffRegular />}>
      {t("core:components.loadFailed.message")}
      {onReload && (
        <Button variant="outlined" startIcon={<ArrowClockwiseRegular fontSize={16} />} onClick={onReload}>
          {t("core:components.loadFailed.reload")}
        </Button>
      )}
    </EmptyStateBox>
  );
}
