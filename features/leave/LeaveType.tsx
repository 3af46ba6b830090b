/*
 * Draws a leave type as an icon alone or as an icon with its name, where a long name is cut off
 * and a missing type renders nothing.
 */
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { leaveIconOf } from "./icons.ts";

type LeaveTypeLabel = { name?: string | null; icon?: string | null };

export const LeaveTypeIcon = ({ icon }: LeaveTypeLabel) => <ActionIcon icon={leaveIconOf({ icon })} />;

/** Shows the name and icon of a leave type. */
export const LeaveTypeName = ({ type }: { type?: LeaveTypeLabel | null }) =>
  type && (
    <span className="flex min-w-0 items-center gap-2">
      <LeaveTypeIcon {...type} />
      <span className="truncate">{type.name}</span>
    </span>
  );
