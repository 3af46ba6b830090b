import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import type { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { get, post, remove } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { events } from "./store.ts";

type Deletion = {
  id: Id;
  /** Of a series, which occurrences go, and the one from which somebody asked for it. */
  updateRecurrence?: RecurrenceScope;
  childrenStartDate?: string | null;
  childrenEndDate?: string | null;
};

const { item, relations } = events;

export const { useRequests: useEventRequests, useRequest: useEventRequest } = declareRequests(
  "events.requests",
  {
    delete: ({ id, ...params }: Deletion) => remove(["events", id], undefined, { params }),
    /** The page elsewhere on which somebody lets the company use a calendar. */
    authUrl: async () => (await get<string>(["events", "google", "auth-url"])).result,
    connectAccount: (answer: { consent: string; email: string }) => post(["events", "accounts"], answer),
    removeAccount: (id: Id) => remove(["events", "accounts", id]),
  },
  {
    tells: { delete: ({ entities, result }) => events.nameOf(entities.event![result]!) },
    tell: item.actions.touchResponse,
  },
);

const refresh = requestAction("events/refresh", (id: Id, signal) => get(["events", id], { params: { relations: relations.item }, signal }));

/** Brings an event up to date, and tells whether that went well. Whoever may no longer see it has it taken away. */
export function useEventRefresh() {
  const { dispatch } = useAppStore();
  return useCallback(
    async (id: Id) => {
      const answer = await dispatch(refresh(id));
      if (refresh.fulfilled.match(answer)) return true;
      const isGone = [403, 404].includes(firstError(answer.payload)?.code ?? 0);
      if (isGone) dispatch(forgetRecords({ kind: "event", ids: [id] }));
      return isGone;
    },
    [dispatch],
  );
}
