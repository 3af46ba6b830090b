import { useTranslation } from "react-i18next";

/** The names of all sections ("positions:navMenu.positions") and tools ("leave:tray.…") are there with the menu, before a section's own texts come. */
export function useMenuText() {
  const { t } = useTranslation("menu");
  return (title: string) => t(`menu:${title.replace(":", ".")}`);
}
