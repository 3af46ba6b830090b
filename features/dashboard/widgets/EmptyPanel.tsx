/*
 * Fills the shared empty-state box with the dashboard's icon and translated message; the caller
 * passes the next step as `children`, which follow the message.
 */
import { AppsAddIn20Regular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";

/** Shown for a panel without widgets, with a next step. */
export function EmptyPanel({ className, children }: { className?: string; children: ReactNode }) {
  const { t } = useTranslation("dashboard");
  return (
    <EmptyStateBox icon={<AppsAddIn20Regular />} className={className}>
      {t("dashboard:components.panelWidget.empty")}
      {children}
    </EmptyStateBox>
  );
}
