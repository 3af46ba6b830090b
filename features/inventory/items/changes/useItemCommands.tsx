import {
  ArchiveArrowBackRegular,
  ArchiveRegular,
  ArrowUndoRegular,
  HistoryRegular,
  PersonAddRegular,
  WrenchRegular,
} from "@fluentui/react-icons";
import { useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { InventoryStatus } from "#common/records/inventory.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { inventories, type InventoryEntry } from "../../store.ts";

const ChangeModal = lazyNamed(() => import("./InventoryChangeModal.tsx"), "InventoryChangeModal");

/** Returns the actions for an item: hand out, return, archive, and show its history. */
export function useItemCommands(context: "list" | "page"): (item: InventoryEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("inventory");
  const { open } = useModalManager();
  const canWrite = useCan()("inventories.module.write");
  return useMemo(() => {
    const text = (name: string) => t(`inventory:components.actionMenu.title.${name}`);
    const isListed = context === "list";

    return (item) => {
      const { status, id } = item;
      /** Creates an action that opens the dialog with a title for the new status. */
      const changeAction = (
        name: string,
        icon: ReactElement,
        isShown: boolean,
        newStatus: InventoryStatus,
        title: string,
      ): ActionsMenuItem => ({
        type: "action",
        text: text(name),
        icon,
        show: canWrite && isShown,
        action: () =>
          open({
            title: t(`inventory:modals.assignUser.title.${title}`),
            component: <ChangeModal {...{ item, isListed }} status={newStatus} />,
            buttons: formButtons(t("inventory:modals.assignUser.buttons.cancel"), t(`inventory:modals.assignUser.buttons.${title}`)),
          }),
      });
      return [
        { type: "divider" },
        changeAction("available", <PersonAddRegular />, status === "available", "inUse", "assign"),
        {
          type: "action",
          text: text("state"),
          icon: <WrenchRegular />,
          show: canWrite,
          action: () =>
            open({
              title: t("inventory:modals.changeState.title"),
              component: <ChangeModal {...{ item, isListed }} />,
              buttons: formButtons(t("inventory:modals.changeState.buttons.cancel"), t("inventory:modals.changeState.buttons.save")),
            }),
        },
        changeAction("inUse", <ArrowUndoRegular />, status === "inUse", "available", "revoke"),
        changeAction("archive", <ArchiveRegular />, status !== "archived", "archived", "archive"),
        changeAction("active", <ArchiveArrowBackRegular />, status === "archived", "available", "activate"),
        { type: "divider" },
        { type: "url", text: text("history"), icon: <HistoryRegular />, url: () => `${inventories.url}/${id}/history` },
      ];
    };
  }, [t, context, canWrite, open]);
}
