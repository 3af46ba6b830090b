/*
 * Offers a counter's explanation and settings in a menu, with both commands bound to the widget's
 * id by `useWidgetCommands`. Diagrams show the same commands as buttons and share these
 * translation keys, so a changed text affects both.
 */
import { InfoRegular, SettingsRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useWidgetCommands } from "../dialogs/useWidgetDialog.tsx";

/** Shows the actions for a counter. */
export function WidgetMenu({ id }: { id: Id }) {
  const { t } = useTranslation("dashboard");
  const { edit, explain } = useWidgetCommands(id);
  return (
    <ActionsMenu
      id={id}
      items={[
        { type: "action", text: t("dashboard:components.widgetActionMenu.info"), icon: <InfoRegular />, action: explain },
        { type: "action", text: t("dashboard:components.widgetActionMenu.settings"), icon: <SettingsRegular />, action: edit },
      ]}
    />
  );
}
