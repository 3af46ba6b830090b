import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { SliceResponse } from "#core/entity/itemSlice.ts";
import { eventRecordId } from "#core/live/useSse.ts";
import { applyRemoteChange } from "#core/requests/requests.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { Section } from "./section.ts";
import { useRecordWorker } from "./useRecordWorker.ts";

/** Creates a section's worker, which shows the results of requests and applies changes by other users. */
export const sectionWorker = ({ key, namespace, hooks, store, messageNameOf, event = `${key}:item.update` }: Section<any>) =>
  function useSectionWorker() {
    const { getState } = useAppStore();
    const { load, get } = hooks.useOperations();
    /** Checks whether a record is displayed. Others are not reloaded, since thousands may change at once. */
    const isShown = (id: Id) => !!get(id) || id in store.read(getState()).item.status;
    function handleUpdate(data: unknown) {
      const id = eventRecordId(data);
      if (!id) return;
      applyRemoteChange(id, () => {
        if (isShown(id)) void load(id);
      });
    }

    const { response, clear } = hooks.useResponse();
    const namedResponse = useMemo((): SliceResponse | null => {
      // With `messageNameOf`, the message of a successful request is the record's id.
      const record = response?.type === "success" && messageNameOf && get(response.data.message ?? "");
      return record ? { type: "success", data: { ...response.data, message: messageNameOf(record) } } : response;
    }, [response, get]);
    useRecordWorker(namespace, { response: namedResponse, clear }, event ? { [event]: handleUpdate } : {});
  };
