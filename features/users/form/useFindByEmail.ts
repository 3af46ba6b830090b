import { declareRequests } from "#core/requests/declareRequests.ts";
import { findByEmail } from "#kit/person/form/findByEmail.ts";
import { showUserMessage } from "../store.ts";

const { useRequests } = declareRequests(
  "users.email",
  { find: (address: string, signal) => findByEmail("users", address, signal) },
  { showMessage: showUserMessage },
);

/** Returns a function that finds the employee with an email address. */
export const useFindByEmail = () => useRequests().find;
