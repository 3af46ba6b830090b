import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useUserOperations, useUsersList } from "../store.ts";

/** Where the menu is: in the list or on the employee's page. */
export type MenuContext = "list" | "page";

/** Returns a function that reloads the list or the employee after an action. */
export function useUserReload(context: MenuContext) {
  const store = useAppStore();
  const { load } = useUserOperations();
  return useCallback(async (id: Id) => void (await (context === "list" ? useUsersList.load(store) : load(id))), [context, store, load]);
}
