/*
 * Shows leave policies in a list with commands, as table columns or as cards. Both forms are
 * defined outside the component, so they stay the same objects between renders, while the commands
 * come from a hook.
 */
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { LeaveTypeIcon, LeaveTypeName } from "../LeaveType.tsx";
import { leavePolicies, type LeavePolicyEntry } from "../store.ts";
import { usePolicyCommands } from "./usePolicyCommands.tsx";

const columns: RecordColumn<LeavePolicyEntry>[] = [
  nameColumn({ width: { xs: "1fr", md: "2fr" } }),
  {
    title: "type",
    name: "policy_type",
    type: "text",
    width: { md: "1fr" },
    noTypography: true,
    // The cell renders its own typography, hence noTypography above.
    content: ({ type }) => <LeaveTypeName type={type} />,
  },
  updatedColumn({ lg: "180px" }),
];

/**
 * A policy without a type gets no icon and no type detail. One that was never updated shows its
 * creation date instead.
 */
const card = ({ name, type, updatedAt, createdAt }: LeavePolicyEntry): CardListEntry => ({
  name: (
    <span className="flex min-w-0 items-center gap-2">
      {type && <LeaveTypeIcon {...type} />}
      <OverflowText className="font-semibold text-ink">{name}</OverflowText>
    </span>
  ),
  content: <CardDetails of="leave.policies" details={{ type: type?.name }} date={updatedAt || createdAt} />,
});

export const LeavePoliciesListPage = () => (
  <RecordListPage of={leavePolicies} columns={columns} card={card} commands={usePolicyCommands()} />
);
