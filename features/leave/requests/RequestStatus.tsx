/*
 * Gives a request its status icon, colour and translated label. The hook returns a function
 * instead of a style, so a list can call the hook once and style many requests, while
 * `RequestStatus` applies it to a single one.
 */
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { leaveRequestStatusStyles } from "../icons.ts";
import type { LeaveRequestEntry } from "../store.ts";
import { isPendingApprover } from "./steps.ts";

type Request = Pick<LeaveRequestEntry, "status" | "responsibleUsers">;

/** Returns the icon and colour of a request. Requests that wait for the user have their own colour. */
export function useLeaveRequestStyle() {
  const { id, can } = useAuth();
  const canDecideForOthers = can("leaves.requests.other.approve");
  return useCallback(
    (request: Request) => {
      // Only the colour is replaced for a pending approver; the icon still tells the status. The
      // shared style object is copied and not changed, since other requests use it too.
      const style = leaveRequestStatusStyles[request.status];
      return isPendingApprover({ id, canDecideForOthers }, request) ? { ...style, color: "fuchsia" as const } : style;
    },
    [id, canDecideForOthers],
  );
}

/**
 * Takes just the status and the approvers, which are enough to decide the style.
 */
export function RequestStatus(request: Request) {
  const { t } = useTranslation("leave");
  return (
    <span className="flex items-center gap-2">
      <ActionIcon {...useLeaveRequestStyle()(request)} />
      <span className="truncate">{t(`leave.requests:components.status.${request.status}`)}</span>
    </span>
  );
}
