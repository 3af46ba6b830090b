/*
 * Wraps the modal manager's confirmation in a function that takes the action to run and an
 * optional name for the title.
 */
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { deletionTitle } from "../menu/deletionTitle.ts";
import { useModalManager } from "../modal/ModalManagerContext.ts";

const texts = "core:components.actionsMenu";

/** Returns a function that asks for confirmation before deleting from a list. */
export function useConfirmDelete() {
  const { t } = useTranslation("core");
  const { confirm } = useModalManager();
  // Keeps its identity until `confirm` or `t` changes, so callers can list it as a hook
  // dependency.
  return useCallback(
    (onConfirm: () => void, name?: string) =>
      void confirm({
        title: deletionTitle(t, name),
        message: t(`${texts}.modalSubtitle.confirmDelete`),
        caption: t(`${texts}.modalButtons.delete`),
        cancelCaption: t(`${texts}.modalButtons.cancel`),
        color: "error",
        onConfirm,
      }),
    [confirm, t],
  );
}
