import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { groups } from "./store.ts";

/** Takes over what others change in groups. There may be thousands in one: all of them come again only to its own pages. */
export function useGroupsWorker() {
  const { getState } = useAppStore();
  const { get, load } = groups.hooks.useOperations();
  const { load: loadFacts } = groups.hooks.useOperations(["heads"]);
  useServerEvents({
    "groups:item.update"(data) {
      const id = eventRecordId(data);
      if (!id) return;
      if (id === groups.store.read(getState()).item.id) void load(id);
      else if (get(id)) void loadFacts(id);
    },
  });
}
