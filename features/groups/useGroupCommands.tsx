import { PeopleTeamRegular, PersonAddRegular, PersonStarRegular } from "@fluentui/react-icons";
import { useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { GroupMemberRole } from "#common/records/group.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useChooseUsers } from "#features/users/public.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { idsOfPeople } from "./members.ts";
import type { GroupEntry } from "./store.ts";
import { useMembers } from "./useMembers.ts";

/** What only groups have in their menus: heads, and whoever else may, take people in who are not there yet. */
export function useGroupCommands(): (group: GroupEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("groups");
  const { peopleOf, add } = useMembers();
  const choose = useChooseUsers();
  const mayAssign = useCan()("groups.information.assign");
  return useMemo(() => {
    const text = (name: string) => t(`groups:components.actionMenu.title.${name}`);
    return (group) => {
      const entry = (name: string, type: GroupMemberRole, icon: ReactElement): ActionsMenuItem => ({
        type: "action",
        text: text(name),
        icon,
        async action() {
          const members = await peopleOf(group.id);
          if (members)
            choose({ dialogTitle: text(name), exclude: idsOfPeople({ members }), onSelect: (people) => void add(group.id, people, type) });
        },
      });
      return [
        {
          type: "submenu",
          text: text("add"),
          icon: <PeopleTeamRegular />,
          show: mayAssign || group.isLed,
          submenu: [entry("addHead", "head", <PersonStarRegular />), entry("addMember", "member", <PersonAddRegular />)],
        },
      ];
    };
  }, [t, mayAssign, peopleOf, add, choose]);
}
