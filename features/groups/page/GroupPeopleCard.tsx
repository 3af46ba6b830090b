/*
 * Shows a short card of a group's heads or members. The list, total and status come from
 * `usePeople`, and a local flag decides whether the first five people or all loaded ones are
 * rendered. The footer follows the same flag: a button for the full list first, then `MorePeople`,
 * which fetches further pages. Each row links to the person's profile where that is allowed, and
 * carries `RemoveMember` as its action.
 */
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { GroupMemberRole } from "#common/records/group.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import { InfoRows } from "#kit/card/InfoBoxRow.tsx";
import { MorePeople } from "../people/MorePeople.tsx";
import { RemoveMember } from "../people/RemoveMember.tsx";
import { listsByRole, usePeople } from "../people/store.ts";
import { groups, type GroupEntry } from "../store.ts";

/** Number of people shown on the group's page; a separate page shows all. */
const maxShown = 5;

/** Lists the heads or the members of a group. */
export function GroupPeopleCard({ group, type }: { group: GroupEntry; type: GroupMemberRole }) {
  const { t } = useTranslation("groups");
  const can = useCan();
  // Without this permission the rows still show names and avatars, but no links. A person marked
  // `readonly` gets no link even with it.
  const canOpenPeople = can("users.information.general.other.read");
  // Nothing sets this back to false, so an expanded card stays expanded until it is unmounted.
  const [showsAll, setShowsAll] = useState(false);
  // The whole object is kept, because `MorePeople` needs its `hasMore`, `status` and `loadMore`.
  const people = usePeople(group.id, type);
  const { list, total, status } = people;
  const groupUrl = `${groups.url}/${group.id}`;
  // only users who manage members can open the page with all people; for others, the card expands
  const showAllProps = can("groups.information.assign")
    ? { component: Link, to: `${groupUrl}/${listsByRole[type]}` }
    : { onClick: () => setShowsAll(true) };
  // The role picks the key: "head" becomes "heads", which gives
  // "groups:pages.info.sectionTitle.heads".
  const title = t(`groups:pages.info.sectionTitle.${listsByRole[type]}`);
  const texts = "groups:components.memberList";
  // With a total of 5 there is no button, with 12 there are five rows and the button. People
  // already in the list stay visible while it reloads, because a filled list counts as "success".
  // A total of 0 is left out of the title.
  return (
    <CardFrame
      isOpen
      status={list.length || status === "success" ? "success" : "loading"}
      title={total ? `${title} : ${total}` : title}
      disablePadding={list.length > 0}
      disableGap
      disableHeaderDivider
      footer={
        showsAll ? (
          <MorePeople people={people} />
        ) : (
          total > maxShown && (
            <Button fullWidth variant="outlined" {...showAllProps}>
              {t(`${texts}.buttons.showFullList`)}
            </Button>
          )
        )
      }
    >
      {list.length ? (
        <InfoRows
          className="grid-cols-1 px-1 pb-3 sm:px-2"
          list={(showsAll ? list : list.slice(0, maxShown)).map(({ id, name, user }) => ({
            id,
            icon: <InitialsAvatar text={name} fileId={user.avatar} />,
            text: name,
            ...(canOpenPeople && !user.readonly && { to: `/users/${user.id}` }),
            returnTo: groupUrl,
            returnToTitle: `${texts}.info.goBackButtonTitle`,
            actions: [<RemoveMember key="remove" group={group.id} member={{ id, name, user }} />],
          }))}
        />
      ) : (
        <Alert severity="info">{t(`${texts}.infoText.${type === "head" ? "noHeads" : "noMembers"}`)}</Alert>
      )}
    </CardFrame>
  );
}
