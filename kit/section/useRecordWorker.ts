import type { SliceResponse } from "#core/entity/itemSlice.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { useServerEvents, type EventHandlers } from "#core/live/useSse.ts";
import { getErrorMessage, type RequestError } from "#core/requests/errors.ts";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import { describeFieldErrors } from "./describeFieldErrors.ts";
import { messageTexts } from "./translationKeys.ts";

type Response = { response: SliceResponse | null; clear: () => void };

/**
 * Returns the name under which the feature has texts for a response. If an error has a message of its own, a general title is sufficient,
 * because the feature may have no text for that error.
 */
function textNameOf(type: SliceResponse["type"], { name, message }: { name: string; message?: string }) {
  if (type === "success" || !message) return name;
  return name.toLowerCase() === "validation" ? "validation" : "error";
}

/** Shows the results of requests as snackbars, with texts of the feature. */
export function useResponseSnackbars(namespace: string, { response, clear }: Response) {
  const { show } = useSnackbarInitiator();
  useEffectOn(() => {
    if (!response) return;
    clear();
    const { data, type } = response;
    if (!data?.name) return;
    const name = textNameOf(type, data);
    const text = messageTexts(namespace, name);
    void loadNamespaces(namespace).then(() => {
      const message = getErrorMessage(
        { ...(data as RequestError), name },
        {
          validation: (error) => describeFieldErrors(namespace, error),
          fallback: () => translate(text.message, { message: data.message ?? "" }),
        },
      );
      show({ title: translate(text.title), message }, type);
    });
  }, [response]);
}

/** Default worker of a feature: shows the results of requests and handles events. */
export function useRecordWorker(namespace: string, response: Response, events: EventHandlers = {}) {
  useResponseSnackbars(namespace, response);
  useServerEvents(events);
}
