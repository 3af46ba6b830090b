import { useEffect, useLayoutEffect } from "react";
import type { ErrorBody } from "#common/api.ts";
import { useDeviceFingerprint } from "#core/device/useDeviceFingerprint.ts";
import { effectiveLanguage } from "#core/i18n/languages.ts";
import { openWhileVisible, shareStream } from "#core/live/shareStream.ts";
import { sseClient, streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { sseSlice } from "#core/live/sseSlice.ts";
import { dependentsOf } from "#core/records/dependents.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { registry } from "#core/registry.ts";
import { getTenantName } from "#core/requests/apiUrl.ts";
import { useServerSupports } from "#core/requests/capabilities.ts";
import { registerDeletions } from "#core/requests/requests.ts";
import { addHttpInterceptors, removeHttpInterceptors } from "#core/requests/http.ts";
import type { HttpFailure } from "#core/requests/HttpClient.ts";
import { checkSession, sessionKeyOf } from "#core/session/authSlice.ts";
import { coreSlice } from "#core/state/coreSlice.ts";
import { useAppStore } from "#core/state/hooks.ts";

const { init, setClientId, touchPageError } = coreSlice.actions;

/** Returns the path of the current page, which is in the hash in native shells. */
const currentPage = () => location.pathname + location.hash.split("?")[0];

/** Returns the status for which an error page replaces the current one, if any. @internal */
export function pageErrorOf({ response, config }: Partial<HttpFailure>): number | undefined {
  const status = response?.status;
  const entry = status ? registry.errors?.[status] : undefined;
  if (!status || !entry || !config) return;
  // Only the service itself sends an `ErrorBody`. During its restart, a proxy may respond with 503, too.
  const isFromService = !!(response!.data as Partial<ErrorBody> | undefined)?.name;
  if (status === 503 && !isFromService) return;
  // A missing or forbidden record replaces the page only if the page itself requested it and is still open.
  if (status !== 503 && (config.background || !currentPage().startsWith(config.page ?? ""))) return;
  if (entry.methods && !entry.methods.includes((config.method ?? "get").toUpperCase())) return;
  if (entry.skip?.some((pattern) => new RegExp(pattern).test(config.url ?? ""))) return;
  return status;
}

/** Adds common headers to requests, and shows error pages. */
export function useCoreWorker() {
  const store = useAppStore();
  useDeviceFingerprint();

  useLayoutEffect(() => {
    const { dispatch, getState } = store;
    dispatch(init());
    const handles = addHttpInterceptors({
      request(config) {
        const { language, fingerPrint } = getState().core;
        const { code = "EN" } = effectiveLanguage(language.current, language.list).option ?? {};
        const client = getTenantName();
        if (client) config.headers.set("x-client", client);
        config.headers.set("x-lang", code.toLowerCase());
        if (fingerPrint !== null) config.headers.set("x-fp", String(fingerPrint));
        config.page = currentPage();
        return config;
      },
      response(response) {
        sseClient.checkMissedEvents(response.headers["x-event"]);
        const clientId = response.headers["x-client-id"];
        if (clientId && clientId !== getState().core.clientId) dispatch(setClientId(clientId));
        return response;
      },
      error(failure) {
        const status = pageErrorOf(failure as HttpFailure);
        if (status && !getState().core.pageError) dispatch(touchPageError(status));
        return Promise.reject(failure);
      },
    });
    return () => removeHttpInterceptors(handles);
  }, [store]);
}

/** Does nothing, because live updates use the event stream. */
export function useSocketWorker() {}

/** When another user deletes a record, removes it from all lists and pages. */
export function useDeletionsWorker() {
  const { dispatch, getState } = useAppStore();
  useServerEvents({
    "records:item.delete"(data) {
      const { kind, id } = (data as { data: { kind: string; id: string } }).data;
      for (const deleted of [{ kind, ids: [id] }, ...dependentsOf(getState().records, kind, id)]) {
        registerDeletions(deleted.ids);
        dispatch(forgetRecords(deleted));
      }
    },
  });
}

/** Keeps the event stream open for signed-in users, and identifies the page in requests. */
export function useSseWorker() {
  const store = useAppStore();
  const isShared = useServerSupports("sharedStream");

  useEffect(() => {
    const { touchId, touchOn, touchReady } = sseSlice.actions;
    const { dispatch, getState } = store;
    const stopWatching = sseClient.watch(() => {
      dispatch(touchId(sseClient.xSseId));
      // `getReady` is a boolean: whether the stream is open.
      dispatch(touchReady(sseClient.getReady));
    });
    // Refreshes the session, since the token may have expired and permissions may have changed.
    const check = () => dispatch(checkSession());
    const stopListening = sseClient.subscribe((name, data) => {
      if (name === streamReopened) void check();
      dispatch(touchOn({ name, data }));
    });
    const handles = addHttpInterceptors({
      request(config) {
        // The stream's own request already contains its new id.
        if (!config.headers.has("x-sse-id")) config.headers.set("x-sse-id", sseClient.xSseId);
        return config;
      },
    });
    const connect = () => sseClient.connect(check);
    const stop = isShared ? shareStream(sseClient, sessionKeyOf(getState().auth) ?? "", connect) : openWhileVisible(sseClient, connect);
    return () => {
      stop();
      stopWatching();
      stopListening();
      removeHttpInterceptors(handles);
      sseClient.disconnect();
    };
  }, [store, isShared]);
}
