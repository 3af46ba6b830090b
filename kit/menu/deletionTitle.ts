import type { TFunction } from "i18next";

const texts = "core:components.actionsMenu.modalTitle";

/** Returns the title of a deletion dialog, with the name if there is one. */
export const deletionTitle = (t: TFunction<"core">, name?: string | null) =>
  name?.trim() ? t(`${texts}.deleteNamed`, { name: name.trim() }) : t(`${texts}.deleteConfirm`);
