import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { typesNames } from "../names.ts";
import { inventories } from "../store.ts";

/** Reloads an item after its type has changed, for users without permission to read types, who get them only with items. */
export function useItemTypesWorker() {
  const { getState } = useAppStore();
  const { load } = inventories.hooks.useOperations();
  const canReadTypes = useCan()(typesNames.permissions.read);
  useServerEvents({
    "inventories:types.update"(data) {
      if (canReadTypes) return;
      const state = getState();
      const itemsOfType = Object.values(state.records.inventory ?? {}).filter(({ typeId }) => typeId === eventRecordId(data));
      const item = itemsOfType.find(({ id }) => id === inventories.store.read(state).item.id) ?? itemsOfType[0];
      if (item) void load(item.id);
    },
  });
}
