import { useTranslation } from "react-i18next";

/**
 * The names of all sections ("positions:navMenu.positions"), the words of tools ("leave:tray.…") and of widgets ("users:widgets.…") are
 * there with the menu, before a section's own texts come.
 */
export function useMenuText() {
  const { t } = useTranslation("menu");
  return (title: string, filledIn?: Record<string, unknown>) => t(`menu:${title.replace(":", ".")}`, filledIn ?? {});
}
