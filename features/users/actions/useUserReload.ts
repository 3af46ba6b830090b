import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useUserOperations, useUsersList } from "../store.ts";

/** Where a command on somebody was given: in a row of the list, or on the person's own page. */
export type Destination = "list" | "info";

/** Loads again what a command may have changed on the page where it was given. */
export function useUserReload(destination: Destination) {
  const store = useAppStore();
  const { load } = useUserOperations();
  return useCallback(
    async (id: Id) => void (await (destination === "list" ? useUsersList.load(store) : load(id))),
    [destination, store, load],
  );
}
