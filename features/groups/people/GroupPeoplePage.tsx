/*
 * Renders the full list of a group's heads or members, with one component behind two exported
 * pages that differ only in the role. The group id comes from the URL, and the role selects the
 * list, the texts and the address to return to. `usePeople` supplies the rows, their total and the
 * reload, while `useMembers` opens the dialog that adds people in the role of the page. Removing
 * is left to the `RemoveMember` at the end of each row.
 */
import { Add20Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { GroupMemberRole } from "#common/records/group.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { SortableList } from "#kit/list/SortableList.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { groups } from "../store.ts";
import { MorePeople } from "./MorePeople.tsx";
import { RemoveMember } from "./RemoveMember.tsx";
import { listsByRole, usePeople } from "./store.ts";
import { useMembers } from "./useMembers.ts";

/** Lists all heads or members of a group, and adds new ones. */
function GroupPeoplePage({ type }: { type: GroupMemberRole }) {
  // "users" is loaded as well, because the title of the selection dialog comes from that
  // namespace.
  const { t } = useTranslation(["groups", "users"]);
  const { id = "" } = useParams();
  const { item: group } = groups.hooks.useItemById(id);
  // Empty until the group is there, so the back button first appears without a name.
  const name = group?.name ?? "";
  const { add } = useMembers();
  // Decides only whether a row can be clicked: a person without a URL here is listed but doesn't
  // open. The address itself is built in `itemUrl`.
  const urlOfPerson = useUrlOfPerson();
  const people = usePeople(id, type);
  const { list, total, status, reload } = people;
  // For heads this is "groups:pages.heads". Only the page title and the reload tooltip are read
  // through it, so both roles need these two texts.
  const texts = `groups:pages.${listsByRole[type]}`;
  const groupUrl = `${groups.url}/${id}`;
  // Shared by both roles, as the texts of the heads have no `goBack`. It stays a key because the
  // list hands it on as `returnToTitle`; only the button on this page translates it at once.
  const backKey = "groups:pages.members.goBack";
  const addLabel = t("groups:pages.members.tooltip.addUser");
  const tools: ActionsMenuItem[] = [
    ...listTools({ list: { load: reload, status }, reload: t(`${texts}.tooltip.reloadList`) }),
    {
      type: "action",
      text: addLabel,
      tooltip: addLabel,
      // a separate button from this window width, otherwise an entry of the menu
      separate: "md",
      icon: <Add20Regular />,
      color: "primary",
      // Passes the role of the page, so somebody added on the page of heads becomes a head.
      action: () => add(id, type, t("users:components.singleSelectButton.dialogTitle")),
    },
  ];

  return (
    <ListFrame
      title={t(`${texts}.pageTitle`)}
      subtitle={<GoBackButton text={t(backKey, { name })} />}
      count={total}
      records={people}
      maxWidth="2lg"
      tools={() => <ActionsMenu items={tools} color="white" />}
      bottom={
        people.hasMore && (
          <div className="border-t border-line p-1.5">
            <MorePeople people={people} />
          </div>
        )
      }
    >
      <SortableList
        list={list}
        status={status}
        onReload={reload}
        icon={({ name: text, user }) => <InitialsAvatar text={text} fileId={user.avatar} />}
        canClick={false}
        onCanClick={({ user }) => !!urlOfPerson(user)}
        itemUrl={({ user }) => `/users/${user.id}`}
        returnTo={`${groupUrl}/${listsByRole[type]}`}
        returnToTitle={backKey}
        // fills the placeholder in `returnToTitle`
        otherState={() => ({ optionsTitle: { name } })}
        itemEndElement={(member) => <RemoveMember group={id} member={member} />}
      />
    </ListFrame>
  );
}

/**
 * routes.tsx loads both pages by their export names as strings, so a new name has to be changed
 * there too.
 */
export const GroupsMembersPage = () => <GroupPeoplePage type="member" />;
export const GroupsHeadsPage = () => <GroupPeoplePage type="head" />;
