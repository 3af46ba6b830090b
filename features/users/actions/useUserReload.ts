import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useUserOperations, useUsersList } from "../store.ts";

/** Where an action was started: in the list or on the employee's page. */
export type Destination = "list" | "info";

/** Returns a function that reloads the list or the employee after an action. */
export function useUserReload(destination: Destination) {
  const store = useAppStore();
  const { load } = useUserOperations();
  return useCallback(
    async (id: Id) => void (await (destination === "list" ? useUsersList.load(store) : load(id))),
    [destination, store, load],
  );
}
