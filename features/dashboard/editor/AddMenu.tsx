/*
 * Offers the commands for adding widgets and passes the result of their dialogs to `onAdd`. The
 * same list of commands is rendered in two ways: as labelled buttons inside a placeholder while
 * the panel has no widgets, and as a compact menu otherwise.
 */
import { AddSquareMultipleRegular, DataBarVerticalAddRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useWidgetDialog, type NewWidget } from "../dialogs/useWidgetDialog.tsx";
import { EmptyPanel } from "../widgets/EmptyPanel.tsx";

/** Shows the buttons that add a diagram or another widget. They have labels while the panel is empty. */
export function AddMenu({ existingTypes, onAdd }: { existingTypes: string[]; onAdd: (widget: NewWidget) => void }) {
  const { t } = useTranslation("dashboard");
  const { add, addDiagram } = useWidgetDialog();
  // One of the two permissions is enough to add diagrams. The other command needs none here, since
  // the form it opens filters the types by permission itself.
  const canAddDiagrams = useCan()({
    required: ["candidates.information.vacancies.read", "candidates.information.recruiter.read"],
    compare: "some",
  });
  const text = (name: string) => t(`dashboard:components.panelActionMenu.tooltip.${name}`);
  const commands = [
    ...(canAddDiagrams ? [{ text: text("addChart"), icon: <DataBarVerticalAddRegular />, action: () => addDiagram(onAdd) }] : []),
    { text: text("addWidget"), icon: <AddSquareMultipleRegular />, action: () => add(existingTypes, onAdd) },
  ];
  // `existingTypes` has one entry per widget, including repeated types, so an empty list means an
  // empty panel.
  if (existingTypes.length === 0)
    return (
      <EmptyPanel className="min-h-60 rounded-lg border border-dashed border-edge">
        <div className="flex flex-wrap justify-center gap-2">
          {commands.map(({ text, icon, action }) => (
            <Button key={text} variant="outlined" startIcon={icon} onClick={action}>
              {text}
            </Button>
          ))}
        </div>
      </EmptyPanel>
    );
  // separate buttons from the window width "md", and menu items in narrower windows
  return (
    <div className="flex justify-end gap-1">
      <ActionsMenu items={commands.map((command) => ({ type: "action", tooltip: command.text, separate: "md", ...command }))} />
    </div>
  );
}
