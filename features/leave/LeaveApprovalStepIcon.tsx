import type { LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { leaveRequestStatusStyles } from "./marks.ts";

type LeaveApprovalStepIconProps = {
  /** How somebody has decided. */
  status: LeaveRequestStatus;
  /** How it stands with the request as a whole. */
  leaveRequestStatus: LeaveRequestStatus;
  /** The step waits for whoever looks at it. */
  isUserSelfCanApprove?: boolean;
};

function markOf(status: LeaveRequestStatus, ofRequest: LeaveRequestStatus) {
  if (status === "approved" || status === "rejected") return leaveRequestStatusStyles[status];
  if (ofRequest === "canceled") return { ...leaveRequestStatusStyles.canceled, color: "gray" };
  return { ...leaveRequestStatusStyles.pending, color: "amber" };
}

/** One step on the way to a decision. */
export function LeaveApprovalStepIcon({ status, leaveRequestStatus, isUserSelfCanApprove }: LeaveApprovalStepIconProps) {
  const mark = markOf(status, leaveRequestStatus);
  const isAwaited = isUserSelfCanApprove && mark.color === "amber" && leaveRequestStatus !== "rejected";
  return (
    <span className="relative flex">
      {isAwaited && (
        <span aria-hidden className="absolute inset-0 animate-ping rounded-full bg-(--amber-mark) opacity-60 motion-reduce:animate-none" />
      )}
      <ActionIcon {...mark} className="relative" />
    </span>
  );
}
