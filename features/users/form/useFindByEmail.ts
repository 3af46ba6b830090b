import type { ApiEnvelope, Id } from "#common/api.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { httpClient } from "#core/requests/http.ts";
import { users } from "../store.ts";

const { useRequests } = declareRequests(
  "users.email",
  {
    find: async (address: string, signal) =>
      (await httpClient.get<ApiEnvelope<Id | null>>(`/users/email/${encodeURIComponent(address)}`, { signal, background: true })).data
        .result,
  },
  { tell: users.store.item.actions.touchResponse },
);

/** Tells whose address it is, if any employee's. */
export const useFindByEmail = () => useRequests().find;
