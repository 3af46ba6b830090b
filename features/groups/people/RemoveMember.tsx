/*
 * Gives each row of people a menu with one entry, which removes that person from the group through
 * `useMembers`. The card on the group's page and the full list both use it.
 */
import { DeleteRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { groups } from "../store.ts";
import { useMembers } from "./useMembers.ts";

/** Removes a person from a group, if the user may do that. */
export function RemoveMember({ group, member }: { group: Id; member: { id: Id; name: string; user: { id: Id } } }) {
  const { t } = useTranslation("groups");
  const { remove } = useMembers();
  // Depends on the section's write permission, "groups.module.write", and not on
  // "groups.information.assign", which opens the full lists.
  const canRemove = useCan()(groups.permissions.write);
  return (
    <ActionsMenu
      id={member.id}
      items={[
        {
          type: "action",
          text: t("groups:pages.members.actionMenuItem.delete"),
          icon: <DeleteRegular />,
          color: "error",
          isDelete: true,
          title: t("groups:pages.members.confirmDelete", { name: member.name }),
          show: canRemove,
          // Sends the id of the user, not of the membership: `member.id` only identifies the menu.
          action: () => remove(group, member.user.id),
        },
      ]}
    />
  );
}
