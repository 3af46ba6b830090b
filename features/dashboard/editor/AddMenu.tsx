import { AddSquareMultipleRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useWidgetDialog, type NewWidget } from "../dialogs/useWidgetDialog.tsx";

/** What can be put on a panel. Some widgets are there only once. */
export function AddMenu({ held, onAdd }: { held: string[]; onAdd: (widget: NewWidget) => void }) {
  const { t } = useTranslation("dashboard");
  const { add } = useWidgetDialog();
  const text = t("dashboard:components.panelActionMenu.tooltip.addWidget");
  return (
    <ActionsMenu
      items={[
        {
          type: "action",
          text,
          tooltip: text,
          icon: <AddSquareMultipleRegular />,
          separate: "md",
          action: () => add(held, onAdd),
        },
      ]}
    />
  );
}
