import { InfoRegular, SettingsRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useWidgetDialog } from "../dialogs/useWidgetDialog.tsx";
import type { Widget } from "../store.ts";

/** What can be done with a number where it stands. */
export function WidgetMenu({ id }: { id: Id }) {
  const { t } = useTranslation("dashboard");
  const { edit, explain } = useWidgetDialog();
  const find = useRecordLookup<Widget>("dashboardPanelsWidgets");
  const withWidget = (open: (widget: Widget) => void) => () => {
    const widget = find(id);
    if (widget) open(widget);
  };
  return (
    <ActionsMenu
      id={id}
      items={[
        { type: "action", text: t("dashboard:components.widgetActionMenu.info"), icon: <InfoRegular />, action: withWidget(explain) },
        { type: "action", text: t("dashboard:components.widgetActionMenu.settings"), icon: <SettingsRegular />, action: withWidget(edit) },
      ]}
    />
  );
}
