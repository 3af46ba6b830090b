import { ArrowClockwise16Regular, Box20Regular, CloudOff20Regular, Search20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { EmptyStateBox } from "../page/EmptyStateBox.tsx";

/** Shows "No data". For lists that can also be filtered or fail to load, use `EmptyList`. */
export const NoDataPlaceholder = () => <EmptyList />;

type EmptyListProps = {
  /** Loading failed, so it is unknown whether the list is empty. */
  isFailed?: boolean;
  /** A search or filters are active and match nothing. */
  isFiltered?: boolean;
  onReload?: () => void;
  /** Replaces "No data". */
  children?: ReactNode;
};

/** Explains why a list has no rows: loading failed, nothing matches the filters, or there is no data. */
export function EmptyList({ isFailed, isFiltered, onReload, children }: EmptyListProps) {
  const { t } = useTranslation("core");
  if (isFailed)
    return (
      <EmptyStateBox reason="failed" icon={<CloudOff20Regular />}>
        {t("core:components.loadFailed.message")}
        {onReload && (
          <Button variant="outlined" startIcon={<ArrowClockwise16Regular />} onClick={onReload}>
            {t("core:components.loadFailed.reload")}
          </Button>
        )}
      </EmptyStateBox>
    );
  if (isFiltered)
    return (
      <EmptyStateBox reason="noMatch" icon={<Search20Regular />}>
        {t("core:components.commonTable.noItemsText")}
      </EmptyStateBox>
    );
  return <EmptyStateBox icon={<Box20Regular />}>{children ?? t("core:components.commonList.noData")}</EmptyStateBox>;
}
