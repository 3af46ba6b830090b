import type { TFunction } from "i18next";

const texts = "core:components.actionsMenu.modalTitle";

/** Asks whether something is to be deleted, by its name if it has one. */
export const deletionTitle = (t: TFunction<"core">, name?: string | null) =>
  name?.trim() ? t(`${texts}.deleteNamed`, { name: name.trim() }) : t(`${texts}.deleteConfirm`);
