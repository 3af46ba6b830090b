import { Add20Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { GroupMemberRole } from "#common/records/group.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { UsersSelectButton } from "#features/users/public.ts";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { SortableList } from "#kit/list/SortableList.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { activeGroupMembers, idsOfPeople, places } from "../members.ts";
import { groups } from "../store.ts";
import { useMembers } from "../useMembers.ts";
import { RemoveMember } from "./RemoveMember.tsx";

/** All heads of a group, or all its members, and who else joins them. */
function GroupPeoplePage({ type }: { type: GroupMemberRole }) {
  const { t } = useTranslation("groups");
  const { id, item: group, status, load } = groups.hooks.useItem();
  const { add } = useMembers();
  const list = group ? activeGroupMembers(group, type) : [];
  const texts = `groups:pages.${places[type]}`;
  const [address, back] = [`${groups.address}/${id}`, "groups:pages.members.goBack"];
  const addLabel = t("groups:pages.members.tooltip.addUser");

  return (
    <ListFrame
      title={t(`${texts}.pageTitle`)}
      subtitle={<GoBackButton to={address} text={t(back, { name: group?.name ?? "" })} />}
      count={list.length}
      records={{ status }}
      maxWidth="2lg"
      tools={() => (
        <div className="flex items-center gap-2">
          <ActionsMenu items={listTools({ list: { load, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />
          <UsersSelectButton
            multi
            autoload={false}
            exclude={group ? idsOfPeople(group) : []}
            tooltip={addLabel}
            onSelect={(people: Id[]) => id && void add(id, people, type)}
            buttonProps={{ variant: "contained", "aria-label": addLabel, className: "min-w-0 px-2" }}
          >
            <Add20Regular />
          </UsersSelectButton>
        </div>
      )}
    >
      <SortableList
        list={list}
        status={group ? "success" : status}
        onReload={load}
        icon={({ name, user }) => <InitialsAvatar text={name} fileId={user.avatar} />}
        itemUrl={({ user }) => `/users/${user.id}`}
        returnTo={`${address}/${places[type]}`}
        returnToTitle={back}
        otherState={() => ({ optionsTitle: { name: group?.name } })}
        itemEndElement={(member) => <RemoveMember group={id!} member={member} />}
      />
    </ListFrame>
  );
}

export const GroupsMembersPage = () => <GroupPeoplePage type="member" />;
export const GroupsHeadsPage = () => <GroupPeoplePage type="head" />;
