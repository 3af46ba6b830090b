import { eventRecordId } from "#core/live/useSse.ts";
import { useRecordWorker } from "../section/useRecordWorker.ts";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";

/** Says how the requests of a dictionary went, and takes over what others change in it. */
export const dictionaryWorker = <T extends DictionaryEntry>({ key, hooks, event = `${key}:item.update` }: Dictionary<T>) =>
  function useDictionaryWorker() {
    const { load } = hooks.useItem();
    function follow(data: unknown) {
      const id = eventRecordId(data);
      if (id) void load(id);
    }
    useRecordWorker(key, hooks.useResponse(), event ? { [event]: follow } : {});
  };
