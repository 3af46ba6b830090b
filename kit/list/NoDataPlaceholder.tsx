import { ArrowClockwise16Regular, Box20Regular, CloudOff20Regular, Search20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { EmptyStateBox } from "../page/EmptyStateBox.tsx";

/** A list without records. */
export const NoDataPlaceholder = () => <EmptyList />;

type EmptyListProps = {
  /** The list could not be loaded, so nobody knows whether it is empty. */
  isFailed?: boolean;
  /** A search or filters are set, and nothing fits them. */
  isNarrowed?: boolean;
  onReload?: () => void;
  /** Said in place of "No data". */
  children?: ReactNode;
};

/** What stands in place of the rows when there are none. */
export function EmptyList({ isFailed, isNarrowed, onReload, children }: EmptyListProps) {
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
  if (isNarrowed)
    return (
      <EmptyStateBox reason="noMatch" icon={<Search20Regular />}>
        {t("core:components.commonTable.noItemsText")}
      </EmptyStateBox>
    );
  return <EmptyStateBox icon={<Box20Regular />}>{children ?? t("core:components.commonList.noData")}</EmptyStateBox>;
}
