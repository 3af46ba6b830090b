import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { typesNames } from "../names.ts";
import { inventories } from "../store.ts";

/**
 * Updates a changed type of items for users without permission to read types. They receive a type only with its items, so the worker reloads
 * one item of that type, preferably the open one.
 */
export function useItemTypesWorker() {
  const { getState } = useAppStore();
  const { load } = inventories.hooks.useOperations();
  const canReadTypes = useCan()(typesNames.permissions.read);
  useServerEvents({
    "inventories:types.update"(data) {
      if (canReadTypes) return;
      const state = getState();
      const itemsOfType = Object.values(state.records.inventory ?? {}).filter(({ typeId }) => typeId === eventRecordId(data));
      const openItem = itemsOfType.find(({ id }) => id === inventories.store.read(state).item.id);
      const item = openItem ?? itemsOfType[0];
      if (item) void load(item.id);
    },
  });
}
