/*
 * Builds the submenu on a group's page that adds heads or members. The hook gathers the
 * permission, the user's id and the `add` of `useMembers`, and returns a function that makes the
 * items for a given group. It works per group because a user without the permission may still lead
 * this one.
 */
import { PeopleTeamRegular, PersonAddRegular, PersonStarRegular } from "@fluentui/react-icons";
import { useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { GroupMemberRole } from "#common/records/group.ts";
import { useAuth, useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import type { GroupEntry } from "./store.ts";
import { isLedBy } from "./people/peopleOf.ts";
import { useMembers } from "./people/useMembers.ts";

/** Returns the group's additional actions: heads and users with permission can add members. */
export function useGroupCommands(): (group: GroupEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("groups");
  const { add } = useMembers();
  const { id: userId } = useAuth();
  const canAssign = useCan()("groups.information.assign");
  // The returned function changes only with the language, the user, the permission or `add`, so
  // its identity is stable across other renders.
  return useMemo(() => {
    // Completes the key from a short name: "addHead" gives
    // "groups:components.actionMenu.title.addHead".
    const text = (name: string) => t(`groups:components.actionMenu.title.${name}`);
    return (group) => {
      const entry = (name: string, type: GroupMemberRole, icon: ReactElement): ActionsMenuItem => ({
        type: "action",
        text: text(name),
        icon,
        // The label of the entry is also the title of the dialog, so the user sees there which
        // role is being assigned.
        action: () => add(group.id, type, text(name)),
      });
      // The submenu is in the array for everybody, and `show` decides for both entries at once.
      // `isLedBy` is asked only without the permission; it takes the group's `isLed` if set, and
      // otherwise looks for the user among the heads.
      return [
        {
          type: "submenu",
          text: text("add"),
          icon: <PeopleTeamRegular />,
          show: canAssign || isLedBy(group, userId),
          submenu: [entry("addHead", "head", <PersonStarRegular />), entry("addMember", "member", <PersonAddRegular />)],
        },
      ];
    };
  }, [t, userId, canAssign, add]);
}
