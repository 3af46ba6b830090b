import { AppsAddIn20Regular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";

/** A panel on which nothing stands, with what leads further. */
export function EmptyPanel({ className, children }: { className?: string; children: ReactNode }) {
  const { t } = useTranslation("dashboard");
  return (
    <EmptyStateBox icon={<AppsAddIn20Regular />} className={className}>
      {t("dashboard:components.panelWidget.empty")}
      {children}
    </EmptyStateBox>
  );
}
