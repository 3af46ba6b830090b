import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import type { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import { get, post, remove } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { events } from "./store.ts";

type Deletion = {
  id: Id;
  /** Which occurrences of a series to delete. */
  updateRecurrence?: RecurrenceScope;
  /** Times of the occurrence from which the dialog was opened. */
  childrenStartDate?: string | null;
  childrenEndDate?: string | null;
};

const { item, relations } = events;

export const { useRequests: useEventRequests, useRequest: useEventRequest } = declareRequests(
  "events.requests",
  {
    delete: ({ id, ...params }: Deletion) => remove(["events", id], undefined, { params }),
    /** Returns the URL where the user can connect an external calendar. */
    authUrl: async () => (await get<string>(["events", "google", "auth-url"])).result,
    connectAccount: (account: { consent: string; email: string }) => post(["events", "accounts"], account),
    removeAccount: (id: Id) => remove(["events", "accounts", id]),
  },
  {
    // the response may contain the rest of a series, which can have another title
    successMessages: { delete: (_, { id }, { records }) => events.nameOf(records.event![id]!) },
    showMessage: item.actions.touchResponse,
  },
);

type Refresh = {
  id: Id;
  /** Whether to load all members, of which there can be thousands. Only forms need them if the server has pages. */
  withMembers: boolean;
};

const refresh = requestAction("events/refresh", ({ id, withMembers }: Refresh, signal, getState) => {
  const hasMembers = !!(getState().records.event?.[id] as { members?: Id[] } | undefined)?.members;
  const isComplete = withMembers || hasMembers || !serverSupports("peopleLists");
  const params = { relations: isComplete ? relations.item : relations.item!.filter((name) => name !== "members") };
  return get(["events", id], { params, signal });
});

/** Reloads an event, or removes it if the user can no longer see it. Returns false if neither is possible, as without a connection. */
export function useEventRefresh() {
  const { dispatch } = useAppStore();
  return useCallback(
    async (id: Id, { withMembers = false } = {}) => {
      const response = await dispatch(refresh({ id, withMembers }));
      if (refresh.fulfilled.match(response)) return true;
      const isUnavailable = [403, 404].includes(firstError(response.payload)?.code ?? 0);
      if (isUnavailable) dispatch(forgetRecords({ kind: "event", ids: [id] }));
      return isUnavailable;
    },
    [dispatch],
  );
}
