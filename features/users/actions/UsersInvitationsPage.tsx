/*
 * Shows the pending invitations in a table and offers the commands to view, resend, copy or delete
 * each of them. The rows come from the shared invitation state and are sorted here, since the
 * order is kept locally. Roles are loaded separately, because an invitation only carries a role id
 * and the table shows and sorts by the name. Deleting an invitation loads the list again, so the
 * table follows the stored state.
 */
import { CopyRegular, DeleteRegular, EyeRegular, PersonAdd20Regular, SendRegular } from "@fluentui/react-icons";
import { useCallback, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { toggleOrderDirection, type OrderDirection } from "#core/requests/query.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useRolesList } from "#features/roles/public.ts";
import { useCopyText } from "#kit/feedback/useCopyText.ts";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { inviteDetailsDialog } from "./dialogs.tsx";
import { useInvitations, useInvitationUrl, useInvite, type Invitation } from "./invitations.ts";
import { useOpenInvite } from "./useOpenInvite.tsx";

const texts = "users:pages.invite";

/** Lists the pending invitations. */
export function UsersInvitationsPage() {
  const { t } = useTranslation("users");
  const { timezone } = useTimezone();
  const invitations = useInvitations();
  const { load, status, list } = invitations;
  const { withdraw } = useInvite();
  const urlOf = useInvitationUrl();
  const openInvite = useOpenInvite();
  const canInvite = useCan()("users.other.invite");
  const { open } = useModalManager();
  const copy = useCopyText();
  // `background`: an error does not replace the page
  const roles = useRolesList({ autoload: true, appliesSearch: false, background: true }).list;
  // Starts with the newest invitations. Choosing a column passes the current direction through the
  // toggle whether or not the column changes, so going from "createdAt" descending to "email"
  // sorts the emails in ascending order.
  const [order, setOrder] = useState<{ by: string; direction: OrderDirection }>({ by: "createdAt", direction: "desc" });

  // Gives an empty string while the roles are still loading or if the id is not among them. The
  // sorting relies on getting a string, and such rows come first in ascending order.
  const roleNameOf = useCallback(({ payload }: Invitation) => roles.find(({ id }) => id === payload.roleId)?.name ?? "", [roles]);
  const sorted = useMemo(() => {
    // The keys must match the names of the columns that can be sorted by. A new sortable column
    // needs an entry here, otherwise the lookup below gives undefined and comparing two rows
    // fails.
    const sortValues: Record<string, (row: Invitation) => string> = {
      email: ({ payload }) => payload.email,
      role: roleNameOf,
      // Timestamps are compared as text, which follows their order in time as long as they share
      // one year-first format.
      createdAt: ({ createdAt }) => createdAt,
    };
    const valueOf = sortValues[order.by]!;
    const sign = order.direction === "asc" ? 1 : -1;
    // Sorts a copy, because the list belongs to the shared invitation state. The sign reverses the
    // comparison: in descending order, comparing 2024-05-02 with 2024-05-01 gives 1 and becomes
    // -1, so the later one comes first.
    return list.toSorted((a, b) => sign * valueOf(a).localeCompare(valueOf(b)));
  }, [list, order, roleNameOf]);

  // Serves both a click on a row and the "view" command. The whole invitation is handed over as
  // the data of the dialog, which reads its fields from there.
  const openDetails = useCallback(
    (row: Invitation) =>
      open({ id: "users-invite-details-modal", title: t("users:modals.inviteDetails.title"), component: inviteDetailsDialog, data: row }),
    [open, t],
  );

  // The commands close over the callbacks and the role lookup, so all of them are dependencies.
  // When the roles arrive, roleNameOf changes and the column gets its names.
  const columns = useMemo((): CommonTableColumn<Invitation>[] => {
    const title = (name: string) => t(`${texts}.columnTitle.${name}`);
    // The constant assertion keeps the type as the literal "action" instead of widening it to
    // string, which the menu entries spread from it depend on.
    const command = (name: string) => ({ type: "action", text: t(`users:components.actionMenu.title.${name}`) }) as const;
    return [
      {
        title: title("email"),
        name: "email",
        type: "text",
        width: "2fr",
        noTypography: true,
        content: ({ payload }) => <OverflowText className="font-semibold text-ink">{payload.email}</OverflowText>,
      },
      { title: title("role"), name: "role", type: "text", width: { sm: "2fr" }, content: roleNameOf },
      { title: title("invited"), name: "createdAt", type: "date", width: { sm: "1fr" }, content: ({ createdAt }) => createdAt },
      {
        type: "action",
        width: "40px",
        noPadding: true,
        content: (row) => (
          <ActionsMenu
            id={row.id}
            items={[
              { ...command("view"), icon: <EyeRegular />, isDefault: true, action: () => openDetails(row) },
              { ...command("inviteAgain"), icon: <SendRegular />, action: () => openInvite(row) },
              { ...command("copyLink"), icon: <CopyRegular />, action: () => copy(urlOf(row.token)) },
              {
                ...command("delete"),
                icon: <DeleteRegular />,
                color: "error",
                isDelete: true,
                subject: row.payload.email,
                // The list is loaded only after the withdrawal has completed, otherwise the
                // response could still contain the deleted invitation.
                action: () => withdraw(row.id).then(load),
              },
            ]}
          />
        ),
      },
    ];
  }, [t, load, roleNameOf, withdraw, copy, urlOf, openInvite, openDetails]);

  const caption = t("users:pages.list.tooltip.invitations");
  const tools = [
    ...listTools({ list: invitations, reload: t(`${texts}.tooltip.reloadList`) }),
    {
      type: "action",
      text: caption,
      tooltip: caption,
      show: canInvite,
      // a separate button from this window width, otherwise an entry of the menu
      separate: "md",
      icon: <PersonAdd20Regular />,
      color: "primary",
      // Passes no invitation, unlike "inviteAgain" in the rows, so this starts a new one. The
      // wrapping function also keeps arguments of the click from being taken for an invitation.
      action: () => openInvite(),
    } as const,
  ];
  return (
    <ListFrame
      title={t(`${texts}.title`)}
      subtitle={<GoBackButton to="/users" text={t(`${texts}.returnToTitle`)} />}
      count={list.length}
      records={invitations}
      maxWidth="2lg"
      tools={() => <ActionsMenu color="white" items={tools} />}
    >
      <CommonTable
        list={sorted}
        status={status}
        columns={columns}
        active={order.by}
        direction={order.direction}
        onSort={(by) => setOrder(({ direction }) => ({ by, direction: toggleOrderDirection(direction) }))}
        onClickRow={openDetails}
        timezone={timezone}
        onReload={load}
      />
    </ListFrame>
  );
}
