/*
 * Builds the group list from two views of the same entry: columns for a table and a compact card.
 * Both show numbers of heads and other members, but the column counts current people and the card
 * counts former ones too, so the two can differ for one group. Counts that come with the entry are
 * preferred, and the members array is counted when they are absent.
 */
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCan } from "#core/session/useAuth.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { currentPeopleOf, peopleOf } from "./people/peopleOf.ts";
import { groups, type GroupEntry } from "./store.ts";
import { useGroupCommands } from "./useGroupCommands.tsx";

/**
 * The membersCount text is heads/others, for example 2/5. The ?? keeps a given count of 0 and
 * turns to the members array only for null or undefined.
 */
const columns: RecordColumn<GroupEntry>[] = [
  nameColumn({ width: { xs: "1fr" } }),
  {
    title: "membersCount",
    type: "text",
    width: { md: "160px" },
    className: "text-center",
    // only current employees: heads, and other members
    content: ({ members, activeHeads, activeMembers }) =>
      `${activeHeads ?? currentPeopleOf(members, "head").length}/${activeMembers ?? currentPeopleOf(members, "member").length}`,
  },
  updatedColumn({ lg: "160px" }),
];

function GroupDetails({ members, headsCount, membersCount, updatedAt }: GroupEntry) {
  const { t } = useTranslation("groups");
  const { timezone } = useTimezone();
  // including former employees
  const heads = headsCount ?? peopleOf(members, "head").length;
  // membersCount includes the heads: 10 with 2 heads gives 8 others. Counting the array by the
  // member role needs no subtraction.
  const otherMembersCount = membersCount === undefined ? peopleOf(members, "member").length : membersCount - heads;
  return (
    <div className="flex justify-between gap-3 text-xs">
      <OverflowText className="text-xs">{t("groups:pages.list.card.usersCount", { heads, members: otherMembersCount })}</OverflowText>
      <time className="flex-none text-muted">
        <RelativeTimeText value={updatedAt} timezone={timezone} />
      </time>
    </div>
  );
}
const card = (group: GroupEntry): CardListEntry => ({ name: group.name, content: <GroupDetails {...group} /> });

const filters = filterPanel(groups, () => import("./filters.tsx"));

/** Lists the company's groups, or the user's own if they may not see all. */
export function GroupsListPage() {
  // The filter selects groups by people, so it is left out for users who lack these permissions.
  const canReadPeople = useCan()({ required: ["users.module.read", "users.information.general.other.read"] });
  return (
    <RecordListPage of={groups} columns={columns} card={card} filters={canReadPeople ? filters : undefined} commands={useGroupCommands()} />
  );
}
