/*
 * Opens the invitation dialog through the modal manager and hands it an existing invitation, or
 * undefined for a new one. The callback keeps its identity until `open` or `t` changes.
 */
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { inviteDialog } from "./dialogs.tsx";
import type { Invitation } from "./invitations.ts";

/** Returns a function that opens the dialog for a new invitation, or for sending one again. */
export function useOpenInvite() {
  const { t } = useTranslation("users");
  const { open } = useModalManager();
  // A form that uses `useDialogForm` must pass "invite" as its action here, because the hook
  // registers "submit" by default.
  return useCallback(
    (invitation?: Invitation) =>
      open({
        title: t("users:modals.invite.title"),
        component: inviteDialog,
        data: { invitation },
        buttons: [
          { title: t("users:modals.invite.button.cancel"), action: "close", variant: "outlined" },
          { title: t("users:modals.invite.button.invite"), action: "invite", variant: "contained" },
        ],
      }),
    [open, t],
  );
}
