/*
 * Builds the action menu of an employee, both for the list and for the employee's own page. The
 * hook gathers permissions and operations, and returns a function that turns an employee into menu
 * items. Entries that don't apply stay in the array with `show` set to false, so the conditions
 * sit beside the entries. A chosen action either changes the employee directly and then reloads
 * through `useUserReload`, or opens a dialog that receives the employee and, for activation and
 * dismissal, the menu's context as `destination`.
 */
import {
  CopyRegular,
  DeleteRegular,
  EditRegular,
  EyeRegular,
  KeyRegular,
  PersonAddRegular,
  PersonArrowRightRegular,
  PersonAvailableRegular,
  PersonDeleteRegular,
  ProhibitedRegular,
} from "@fluentui/react-icons";
import { useEffect, useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import { userFormKeys } from "#common/permissions/formKeys.ts";
import { outranks } from "#common/permissions/roles.ts";
import { isAccountClosed } from "#common/records/user.ts";
import { loadWhenIdle } from "#core/lazy.ts";
import type { Employee } from "#core/records/employee.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { usePersonCommands } from "#kit/person/usePersonCommands.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { userStatusStyles } from "../statusStyles.ts";
import { useUserOperations } from "../store.ts";
import { useCanChange } from "../useCanChange.ts";
import { activateDialog, dismissDialog, loadDialogs, passwordDialog } from "./dialogs.tsx";
import { useUserReload, type MenuContext } from "./useUserReload.ts";

const editPermissions = { required: userFormKeys, compare: "some" } as const;
const divider = { type: "divider" } as const;

/** Returns the actions for an employee, depending on the user's permissions and the employee's status. */
export function useUserCommands(context: MenuContext): (item: Employee) => ActionsMenuItem[] {
  const { t } = useTranslation("users");
  const { id: viewerId, can, permissions } = useAuth();
  const navigate = useNavigateAfterResponse();
  const { open } = useModalManager();
  const { update, remove } = useUserOperations();
  const reload = useUserReload(context);
  const canChange = useCanChange();
  const featureCommandsOf = usePersonCommands("users");
  // The empty dependency list requests this once per mount, ahead of the first click on an entry
  // that needs a dialog.
  useEffect(() => loadWhenIdle(loadDialogs), []);
  // On the page, the "view" entry is hidden, "edit" gets a tooltip, and a deletion has to leave
  // the page.
  const isOnPage = context === "page";

  // The returned function stays the same between renders until a listed value changes. Anything
  // from the hook that is used inside must be listed, or the items would act on an old value.
  return useMemo(() => {
    const text = (name: string) => t(`users:components.actionMenu.title.${name}`);
    // These permissions don't depend on the employee, so they are checked here once instead of
    // again for each menu.
    const allowed = {
      write: can("users.module.write"),
      edit: can(editPermissions),
      invite: can("users.other.invite"),
      setPassword: can("users.other.password"),
      changeStatus: can("users.block.archived.other.write"),
    };
    // `dialog` also selects the translation keys, and `titleKey` lets the password dialog appear
    // under a second title when it invites. The second button's action, "submit", is the name
    // under which `useDialogForm` registers its handler by default.
    const openDialog = (dialog: "dismiss" | "active" | "changePassword", component: ReactElement, data: object, titleKey = "title") =>
      open({
        title: t(`users:modals.${dialog}.${titleKey}`),
        component,
        data,
        buttons: [
          { title: t(`users:modals.${dialog}.buttons.cancel`), action: "close", variant: "outlined" },
          { title: t(`users:modals.${dialog}.buttons.submit`), action: "submit", variant: "contained" },
        ],
      });
    // Returns a function instead of sending the request, because it is called while the items are
    // being built. The reload waits for the update to resolve and is skipped if that rejects.
    const updateAction = (id: string, values: Record<string, unknown>) => () => update(id, values).then(() => reload(id));

    return (item) => {
      const { id, status, role, dismissalDate } = item;
      const isWritable = canChange(item);
      // Viewers can't manage themselves here, nor someone whose role outranks theirs. An employee
      // without a role passes undefined to `outranks`, and also passes the owner check below,
      // since `!undefined` is true.
      const isManageable = isWritable && id !== viewerId && !outranks(role?.permissions, permissions);
      /** False for the owner, whose password can be changed, but who cannot be invited, blocked, dismissed or deleted. */
      const isFullyManageable = isManageable && !role?.permissions.includes("owner");
      // For an invited employee, "changePassword" opens the dialog in its invitation mode and
      // "cancelInvitation" appears, while "block" stays hidden because it requires the status
      // "active".
      const isInvited = status === "invited";
      /** Whether the employee is blocked or dismissed. */
      const isClosed = isAccountClosed(status);
      // Commands contributed by other features, in groups that are placed between this menu's own
      // entries below.
      const { account, add, assign, others } = featureCommandsOf(item);

      // Gives the plain entries their common shape. "dismiss" and "delete" spread its result and
      // then override the text or add fields, so the spread has to come first there.
      const entry = (name: string, icon: ReactElement, show: boolean, action: () => unknown): ActionsMenuItem => ({
        type: "action",
        text: text(name),
        icon,
        show,
        action,
      });
      async function deleteUser() {
        // The result tells whether the employee was really deleted, which decides between
        // reloading and leaving.
        const isDeleted = await remove(id);
        // The employee still exists, so the menu's context is reloaded to show the current state.
        if (!isDeleted) return reload(id);
        // The page of a deleted employee has nothing left to show. Replacing the history entry
        // keeps the Back button from returning to it.
        if (isOnPage) void navigate("/users", { replace: true });
      }
      // The status conditions work together. For a manageable employee with the status "blocked"
      // and a user with the needed permissions, "active" is shown and updates the status without a
      // dialog, "block" and "invite" are hidden, and "dismiss" is shown because the status isn't
      // "archived". An archived employee is activated through the dialog instead.
      return [
        {
          type: "url",
          text: text("view"),
          icon: <EyeRegular />,
          isDefault: true,
          show: !isOnPage && can("users.information.general.other.read"),
          url: () => `/users/${id}`,
        },
        {
          type: "url",
          text: text("edit"),
          icon: <EditRegular />,
          show: isWritable && allowed.edit,
          url: () => `/users/${id}/edit`,
          ...(isOnPage && { tooltip: text("edit"), separate: "md" }),
        },
        // people of other offices can be copied, since the new employee is in the user's own office
        entry("copy", <CopyRegular />, !item.readonly && allowed.write, () => navigate(`/users/new?copy=${id}`)),
        divider,
        ...account,
        entry("changePassword", <KeyRegular />, isManageable && (isInvited || status === "active") && allowed.setPassword, () =>
          openDialog("changePassword", passwordDialog, { item, isInvite: isInvited }),
        ),
        entry("invite", <PersonAddRegular />, isFullyManageable && allowed.invite && !isClosed, () =>
          openDialog("changePassword", passwordDialog, { item, isInvite: true }, "titleInvite"),
        ),
        entry(
          "cancelInvitation",
          <PersonDeleteRegular />,
          isManageable && allowed.invite && isInvited,
          updateAction(id, { isInvite: false }),
        ),
        divider,
        ...others,
        divider,
        ...add,
        assign,
        divider,
        entry(
          "active",
          <PersonAvailableRegular />,
          isManageable && allowed.changeStatus && isClosed,
          status === "blocked"
            ? updateAction(id, { status: "active" })
            : () => openDialog("active", activateDialog, { item, destination: context }),
        ),
        entry(
          "block",
          <ProhibitedRegular />,
          isFullyManageable && allowed.changeStatus && status === "active",
          updateAction(id, { status: "blocked" }),
        ),
        {
          ...entry("dismiss", <PersonArrowRightRegular />, isFullyManageable && allowed.changeStatus && status !== "archived", () =>
            openDialog("dismiss", dismissDialog, { item, destination: context }),
          ),
          text: (
            <span className="flex items-center justify-between gap-3">
              {text("dismiss")}
              {dismissalDate && <ActionIcon {...userStatusStyles.archived} title={<DateText value={dismissalDate} />} />}
            </span>
          ),
        },
        {
          ...entry("delete", <DeleteRegular />, isFullyManageable && allowed.write, deleteUser),
          color: "error",
          isDelete: true,
          subject: item.name,
          path: "/users/common",
        },
      ];
    };
  }, [t, permissions, viewerId, context, featureCommandsOf, navigate, isOnPage, can, canChange, remove, reload, update, open]);
}
