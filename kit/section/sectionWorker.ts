import { useMemo, useRef } from "react";
import type { Id } from "#common/api.ts";
import { NEW_ITEM_KEY, type SliceResponse } from "#core/entity/itemPart.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { eventRecordId } from "#core/live/useSse.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import type { Section } from "./section.ts";
import { useRecordWorker } from "./useRecordWorker.ts";

/** Says how the requests of a section went, and takes over what others change in it. */
export const sectionWorker = ({ key, words, hooks, store, toldAs, event = `${key}:item.update` }: Section<any>) =>
  function useSectionWorker() {
    const { getState } = useAppStore();
    const { load, get } = hooks.useOperations();
    /** When thousands answer a form, nobody need fetch what no screen has asked for. */
    const isShown = (id: Id) => !!get(id) || id in store.read(getState()).item.status;
    const isCreating = useAppSelector((state) => store.read(state).item.status[NEW_ITEM_KEY] === "loading");
    /** What was told while a record was being created: it may be about that one, which the reply shows as it was before. */
    const early = useRef(new Set<Id>());
    useChangeEffect(() => {
      if (isCreating) return;
      for (const id of early.current) if (isShown(id)) void load(id);
      early.current.clear();
    }, [isCreating]);

    function follow(data: unknown) {
      const id = eventRecordId(data);
      if (id && isShown(id)) void load(id);
      else if (id && isCreating) early.current.add(id);
    }

    const { response, clear } = hooks.useResponse();
    const told = useMemo((): SliceResponse | null => {
      const record = response?.type === "success" && toldAs && get(response.data.message ?? "");
      return record ? { type: "success", data: { ...response.data, message: toldAs(record) } } : response;
    }, [response, get]);
    useRecordWorker(words, { response: told, clear }, event ? { [event]: follow } : {});
  };
