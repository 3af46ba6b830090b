import { eventRecordId } from "#core/live/useSse.ts";
import type { Section } from "./section.ts";
import { useRecordWorker } from "./useRecordWorker.ts";

/** Says how the requests of a section went, and takes over what others change in it. */
export const sectionWorker = ({ key, words, hooks, event = `${key}:item.update` }: Section<any>) =>
  function useSectionWorker() {
    const { load } = hooks.useOperations();
    function follow(data: unknown) {
      const id = eventRecordId(data);
      if (id) void load(id);
    }
    useRecordWorker(words, hooks.useResponse(), event ? { [event]: follow } : {});
  };
