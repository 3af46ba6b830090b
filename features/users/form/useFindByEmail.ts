import type { Id } from "#common/api.ts";
import { get } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { showUserMessage } from "../store.ts";

const { useRequests } = declareRequests(
  "users.email",
  {
    find: async (address: string, signal) => (await get<Id | null>(["users", "email", address], { signal })).result,
  },
  { showMessage: showUserMessage },
);

/** Returns a function that finds the employee with an email address. */
export const useFindByEmail = () => useRequests().find;
