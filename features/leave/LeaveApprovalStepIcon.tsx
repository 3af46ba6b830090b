import type { LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { leaveRequestStatusStyles } from "./icons.ts";

type LeaveApprovalStepIconProps = {
  /** The decision of this step. */
  status: LeaveRequestStatus;
  /** The status of the whole request. */
  leaveRequestStatus: LeaveRequestStatus;
  /** Whether the user may decide here. The icon is then emphasized while the step is pending. */
  canUserDecide?: boolean;
};

function styleOf(status: LeaveRequestStatus, requestStatus: LeaveRequestStatus) {
  if (status === "approved" || status === "rejected") return leaveRequestStatusStyles[status];
  if (requestStatus === "canceled") return { ...leaveRequestStatusStyles.canceled, color: "gray" };
  return { ...leaveRequestStatusStyles.pending, color: "amber" };
}

/** Shows the status of an approval step. */
export function LeaveApprovalStepIcon({ status, leaveRequestStatus, canUserDecide }: LeaveApprovalStepIconProps) {
  const style = styleOf(status, leaveRequestStatus);
  const isAwaited = canUserDecide && style.color === "amber" && leaveRequestStatus !== "rejected";
  return (
    <span className="relative flex">
      {isAwaited && (
        <span aria-hidden className="absolute inset-0 animate-ping rounded-full bg-(--amber-mark) opacity-60 motion-reduce:animate-none" />
      )}
      <ActionIcon {...style} className="relative" />
    </span>
  );
}
