/*
 * Builds the menu of actions for an item, used by both the list and the item's page. The hook
 * returns a function that turns an item into menu entries, with visibility decided by the write
 * permission and the item's current status. Actions that change something open the same dialog,
 * which receives the item and, for a change of status, the new one. The dialog itself loads the
 * latest item and sends the request; nothing is saved here.
 */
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

/**
 * Loaded through a dynamic import, which keeps the dialog with its editor and validation out of
 * this module's static imports.
 */
const ChangeModal = lazyNamed(() => import("./InventoryChangeModal.tsx"), "InventoryChangeModal");

/**
 * Describes an action that moves an item to another status. `textKey` and `dialogKey` come from
 * different sets of texts: the action "available" opens the dialog "assign" and sets the status
 * "inUse".
 */
type StatusAction = {
  /** Key of the action's text: "available" is translated as "Assign", "inUse" as "Return". */
  textKey: string;
  icon: ReactElement;
  /**
   * Whether the current status permits the action; the write permission is checked in addition.
   */
  isShown: boolean;
  newStatus: InventoryStatus;
  /** Key of the dialog's title and submit button. */
  dialogKey: string;
};

/** Returns the actions for an item: hand out, return, archive, and show its history. */
export function useItemCommands(context: "list" | "page"): (item: InventoryEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("inventory");
  const { open } = useModalManager();
  const canWrite = useCan()("inventories.module.write");
  // Keeps the returned function the same between renders until the language function, context,
  // permission or `open` changes, so components that compare it need not update.
  return useMemo(() => {
    const text = (name: string) => t(`inventory:components.actionMenu.title.${name}`);
    // Passed on to the dialog, which reloads the list after saving, because the changed item may
    // no longer match the filters.
    const isInList = context === "list";

    return (item) => {
      const { status, id } = item;
      /** Creates an action that opens the dialog for a new status. */
      const statusAction = ({ textKey, icon, isShown, newStatus, dialogKey }: StatusAction): ActionsMenuItem => ({
        type: "action",
        text: text(textKey),
        icon,
        show: canWrite && isShown,
        action: () =>
          open({
            title: t(`inventory:modals.assignUser.title.${dialogKey}`),
            component: <ChangeModal {...{ item, newStatus, isInList }} />,
            buttons: formButtons(t("inventory:modals.assignUser.buttons.cancel"), t(`inventory:modals.assignUser.buttons.${dialogKey}`)),
          }),
      });
      // For a writer and an item in use, the menu has the state, return, archive and history
      // entries. If the status is omitted, archiving is still offered, since undefined differs
      // from "archived", but handing out, returning and reactivating are not. The history entry
      // does not depend on the write permission.
      return [
        { type: "divider" },
        statusAction({
          textKey: "available",
          icon: <PersonAddRegular />,
          isShown: status === "available",
          newStatus: "inUse",
          dialogKey: "assign",
        }),
        {
          type: "action",
          text: text("state"),
          icon: <WrenchRegular />,
          show: canWrite,
          // Leaves out `newStatus`, so the dialog sends only state and note, and the request
          // contains neither status nor holder.
          action: () =>
            open({
              title: t("inventory:modals.changeState.title"),
              component: <ChangeModal {...{ item, isInList }} />,
              buttons: formButtons(t("inventory:modals.changeState.buttons.cancel"), t("inventory:modals.changeState.buttons.save")),
            }),
        },
        statusAction({
          textKey: "inUse",
          icon: <ArrowUndoRegular />,
          isShown: status === "inUse",
          newStatus: "available",
          dialogKey: "revoke",
        }),
        statusAction({
          textKey: "archive",
          icon: <ArchiveRegular />,
          isShown: status !== "archived",
          newStatus: "archived",
          dialogKey: "archive",
        }),
        statusAction({
          textKey: "active",
          icon: <ArchiveArrowBackRegular />,
          isShown: status === "archived",
          newStatus: "available",
          dialogKey: "activate",
        }),
        { type: "divider" },
        { type: "url", text: text("history"), icon: <HistoryRegular />, url: () => `${inventories.url}/${id}/history` },
      ];
    };
  }, [t, context, canWrite, open]);
}
