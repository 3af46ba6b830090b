import { useTranslation } from "react-i18next";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { DeleteButton } from "#kit/editors/RowButton.tsx";
import type { WidgetEntry } from "../store.ts";
import { widgetTypes } from "../widgets/types.ts";
import { WidgetContent } from "../widgets/WidgetContent.tsx";

/** Shows a preview of a widget with a button to remove it. A widget of an unknown type is invisible, but stays in the panel. */
export function EditedWidget({ widget, onDelete }: { widget: WidgetEntry; onDelete?: () => void }) {
  const { t } = useTranslation("dashboard");
  const definition = widgetTypes()[widget.type];
  if (!definition) return null;
  const isCounter = definition.type === "custom";
  return (
    <>
      <div inert className={`flex min-h-0 min-w-0 flex-1 *:flex-1 ${isCounter ? "[&_h2]:mr-5" : ""}`}>
        <WidgetContent widget={widget} mode="edit" />
      </div>
      {onDelete && (
        <div className={`absolute top-1 right-1 z-20 md:[&_button]:size-7 [&_svg]:size-4 ${isCounter ? "" : "md:top-2 md:right-2"}`}>
          <DeleteButton label={t("dashboard:components.panelWidget.tooltip.deleteWidget")} onDelete={onDelete} />
        </div>
      )}
    </>
  );
}

/** Returns the accessible name of a widget. */
export function useWidgetName() {
  const translate = useMenuText();
  return function nameOf({ type, name }: WidgetEntry) {
    const definition = widgetTypes()[type];
    return name || (definition ? translate(definition.name) : type);
  };
}
