import { ArrowUndoRegular, EyeRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAppSelector } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { leaveRequests, type LeaveRequestEntry } from "../store.ts";
import { useLeaveDecisions } from "./requests.ts";

const texts = "leave.requests:components.actionMenu.title";

/** Returns the actions for a request besides decisions: open it, or cancel one's own. */
export function useRequestCommands(context: "list" | "page"): (request: LeaveRequestEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("leave");
  const viewerId = useAppSelector(({ auth }) => auth.id);
  const { cancel } = useLeaveDecisions();
  const { load } = leaveRequests.hooks.useOperations();
  return useMemo(
    () => (request) => [
      {
        type: "url",
        text: t(`${texts}.view`),
        icon: <EyeRegular />,
        isDefault: true,
        show: context === "list",
        url: (id) => `${leaveRequests.url}/${id}`,
      },
      {
        type: "action",
        text: t(`${texts}.cancel`),
        icon: <ArrowUndoRegular />,
        color: "error",
        show: request.userId === viewerId && request.status === "pending",
        async action() {
          // after an error the request may be out of date
          if (!(await cancel(request.id))) await load(request.id);
        },
      },
    ],
    [t, viewerId, context, cancel, load],
  );
}
