import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useModalManager } from "../modal/ModalManagerContext.ts";

const texts = "core:components.actionsMenu";

/** Asks before something is deleted from a list. */
export function useConfirmDelete() {
  const { t } = useTranslation("core");
  const { confirm } = useModalManager();
  return useCallback(
    (onConfirm: () => void) =>
      void confirm({
        title: t(`${texts}.modalTitle.deleteConfirm`),
        message: t(`${texts}.modalSubtitle.confirmDelete`),
        caption: t(`${texts}.modalButtons.delete`),
        cancelCaption: t(`${texts}.modalButtons.cancel`),
        color: "error",
        onConfirm,
      }),
    [confirm, t],
  );
}
