import type { LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { leaveRequestStatusStyles } from "./icons.ts";

type LeaveApprovalStepIconProps = {
  /** The decision of this step. */
  status: LeaveRequestStatus;
  /** The status of the whole request. */
  leaveRequestStatus: LeaveRequestStatus;
  /** Whether the user can decide on this step, which emphasizes its icon while it is pending. */
  isUserSelfCanApprove?: boolean;
};

const pendingStyle = { ...leaveRequestStatusStyles.pending, color: "amber" } as const;

const isDecided = (status: LeaveRequestStatus) => status === "approved" || status === "rejected";

function styleOf(status: LeaveRequestStatus, requestStatus: LeaveRequestStatus) {
  if (isDecided(status)) return leaveRequestStatusStyles[status];
  if (requestStatus === "canceled") return { ...leaveRequestStatusStyles.canceled, color: "gray" };
  return pendingStyle;
}

/** Shows the status of an approval step. */
export function LeaveApprovalStepIcon({ status, leaveRequestStatus, isUserSelfCanApprove }: LeaveApprovalStepIconProps) {
  const style = styleOf(status, leaveRequestStatus);
  const isRequestClosed = leaveRequestStatus === "canceled" || leaveRequestStatus === "rejected";
  const isPending = !isDecided(status) && !isRequestClosed;
  return (
    <span className="relative flex">
      {isUserSelfCanApprove && isPending && (
        <span aria-hidden className="absolute inset-0 animate-ping rounded-full bg-(--amber-mark) opacity-60 motion-reduce:animate-none" />
      )}
      <ActionIcon {...style} className="relative" />
    </span>
  );
}
