import { AddSquareMultipleRegular, DataBarVerticalAddRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useWidgetDialog, type NewWidget } from "../dialogs/useWidgetDialog.tsx";

/** What can be put on a panel. Some widgets are there only once. */
export function AddMenu({ held, onAdd }: { held: string[]; onAdd: (widget: NewWidget) => void }) {
  const { t } = useTranslation("dashboard");
  const { add, addDiagram } = useWidgetDialog();
  const seesDiagrams = useCan()({
    required: ["candidates.information.vacancies.read", "candidates.information.recruiter.read"],
    compare: "some",
  });
  const item = (name: string, more: Partial<ActionsMenuItem>): ActionsMenuItem => {
    const text = t(`dashboard:components.panelActionMenu.tooltip.${name}`);
    return { type: "action", text, tooltip: text, separate: "md", ...more };
  };
  return (
    <ActionsMenu
      items={[
        item("addChart", { icon: <DataBarVerticalAddRegular />, action: () => addDiagram(onAdd), show: seesDiagrams }),
        item("addWidget", { icon: <AddSquareMultipleRegular />, action: () => add(held, onAdd) }),
      ]}
    />
  );
}
