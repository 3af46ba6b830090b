/*
 * Builds the menu items of a leave request: a link that is shown in the list but not on the page
 * itself, and a cancel action that is shown to the owner while the request is pending. The hook
 * returns a function that takes the request, so a single call of the hook can serve all rows of a
 * list.
 */
import { ArrowUndoRegular, EyeRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAppSelector } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { leaveRequests, type LeaveRequestEntry } from "../store.ts";
import { useLeaveDecisions } from "./requests.ts";

const texts = "leave.requests:components.actionMenu.title";

/** Returns the menu for a request: open it, or cancel it if it is the user's own. */
export function useRequestCommands(context: "list" | "page"): (request: LeaveRequestEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("leave");
  const viewerId = useAppSelector(({ auth }) => auth.id);
  const { cancel } = useLeaveDecisions();
  const { load } = leaveRequests.hooks.useOperations();
  // The returned function keeps its identity until one of the dependencies changes, so components
  // that receive it can be memoized.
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
        // A falsy result of `cancel` leads to a fresh load of the request, whose current status
        // then decides whether this item is still shown.
        async action() {
          const isCanceled = await cancel(request.id);
          // somebody may have decided on the request meanwhile
          if (!isCanceled) await load(request.id);
        },
      },
    ],
    [t, viewerId, context, cancel, load],
  );
}
