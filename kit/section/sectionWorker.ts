import type { Id } from "#common/api.ts";
import { eventRecordId } from "#core/live/useSse.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { Section } from "./section.ts";
import { useRecordWorker } from "./useRecordWorker.ts";

/** Says how the requests of a section went, and takes over what others change in it. */
export const sectionWorker = ({ key, words, hooks, store, event = `${key}:item.update` }: Section<any>) =>
  function useSectionWorker() {
    const { getState } = useAppStore();
    const { load, get } = hooks.useOperations();
    /** When thousands answer a form, nobody need fetch what no screen has asked for. */
    const isShown = (id: Id) => !!get(id) || id in store.read(getState()).item.status;
    function follow(data: unknown) {
      const id = eventRecordId(data);
      if (id && isShown(id)) void load(id);
    }
    useRecordWorker(words, hooks.useResponse(), event ? { [event]: follow } : {});
  };
