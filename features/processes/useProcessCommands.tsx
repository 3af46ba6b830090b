/*
 * Supplies a function that turns a process template into its menu items, currently one that opens
 * the assign dialog. The hook reads translation, dialog and permission once per render, and the
 * returned function combines them with the id of the template it is given.
 */
import { PersonAddRegular } from "@fluentui/react-icons";
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { assignDialog } from "./assign/dialog.tsx";
import type { ProcessEntry } from "./store.ts";

/** Returns the menu items that only templates have, such as assigning one to an employee. */
export function useProcessCommands() {
  const { t } = useTranslation("processes");
  const { open } = useModalManager();
  // The item is returned even without this permission, with `show` set to false, so callers can't
  // use the array length to tell whether assigning is allowed.
  const canAssign = useCan()("processes.users.other.assign");
  // Memoised so that the function keeps its identity between renders until the language function,
  // the dialog opener or the permission changes. Leaving canAssign out of the dependencies would
  // keep an outdated `show`.
  return useCallback(
    ({ id }: ProcessEntry): ActionsMenuItem[] => [
      {
        type: "action",
        text: t("processes:components.actionMenu.title.assign"),
        icon: <PersonAddRegular />,
        show: canAssign,
        // The dialog receives just the id, which preselects nothing else about the template.
        // `void` drops the result of open, so the menu does not wait for the dialog.
        action: () => void open(assignDialog({ processId: id })),
      },
    ],
    [t, open, canAssign],
  );
}
