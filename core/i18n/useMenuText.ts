import { useTranslation } from "react-i18next";

/**
 * Returns a translation function for the menu. Names of sections ("positions:navMenu.positions"), tools ("leave:tray.…") and widgets
 * ("users:widgets.…") are available before the section's texts load.
 */
export function useMenuText() {
  const { t } = useTranslation("menu");
  return (title: string, values?: Record<string, unknown>) => t(`menu:${title.replace(":", ".")}`, values ?? {});
}
