import { useEffect, useLayoutEffect } from "react";
import type { SessionInfo } from "#common/api.ts";
import { isNativeShell } from "#core/device/device.ts";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { registry } from "#core/registry.ts";
import { getTenantName } from "#core/requests/apiUrl.ts";
import { addHttpInterceptors, removeHttpInterceptors } from "#core/requests/http.ts";
import { HttpClient, HttpFailure, noNetwork, type HttpResponse, type HttpRequest } from "#core/requests/HttpClient.ts";
import { RefreshLock } from "#core/requests/refreshLock.ts";
import { registerSocketConfig } from "#core/requests/socket.ts";
import { authActions, authSlice, type SavedSession } from "#core/session/authSlice.ts";
import { saveDrafts } from "#core/session/draftSavers.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppStore, type AppStore } from "#core/state/hooks.ts";
import { readPersisted, storageKey } from "#core/state/saved.ts";
import { mergeUnsent, readUnsent } from "#core/state/unsent.ts";
import { newestDrafts, readDrafts, type Draft } from "#kit/drafts/draftsStore.ts";

type Store = Pick<AppStore, "getState" | "dispatch" | "subscribe">;
type Drafts = Record<string, Draft>;
type RefreshResponse = { data?: SessionInfo; message?: string };

const signOutDelay = 1000;
/** Timeout in milliseconds. All other requests wait for a refresh, and a broken connection may never respond. */
const refreshTimeout = 30_000;
const emptySession: SavedSession = { token: null, refresh: null, view: null, holder: null, farewell: null, left: null };
const bearer = (token: string) => `Bearer ${token}`;

/** Renews the session, or returns why that was refused. Other failures are thrown like a lost connection. */
async function refreshAuthToken(refresh: string, headers: Headers): Promise<{ session: SessionInfo } | { refusal: string }> {
  // without hooks, so that this request is never authorized or refreshed itself
  const response = await new HttpClient()
    .get<RefreshResponse>(`/auth/refresh/${encodeURIComponent(refresh)}`, { headers, signal: AbortSignal.timeout(refreshTimeout) })
    .catch((failure: HttpFailure<RefreshResponse>) => failure.response);
  if (response?.status === 401) return { refusal: response.data?.message ?? "" };
  const session = response?.data?.data;
  if (!session?.token) throw new HttpFailure("Network Error", { code: noNetwork });
  return { session };
}

/** Public pages such as forms and tests stay open when a user signs in or out in another tab. */
function isPublicPage() {
  const page = isNativeShell() ? location.hash.slice(1) : location.pathname;
  return (registry.publicRoutes ?? []).some(({ path }) => path !== undefined && path !== "auth" && page.startsWith(path.replace("*", "")));
}

/** Saves unsaved changes for the same person, merged with those of other tabs. */
function saveUnsavedChanges({ getState, dispatch }: Store, reason: string) {
  // the forms are about to close, and nothing is kept without a session
  saveDrafts();
  const left = readPersisted<SavedSession["left"]>(`${storageKey}.auth.left`);
  const others = left?.user === getState().auth.holder ? left : undefined;
  // the store has drafts that could not be saved if the storage is full or disabled
  const drafts = newestDrafts(
    others?.drafts as Drafts | undefined,
    readPersisted<Drafts>(`${storageKey}.drafts.forms`),
    readDrafts(getState()).forms,
  );
  dispatch(authSlice.actions.endSession({ reason, drafts, unsent: mergeUnsent(others?.unsent, readUnsent(getState())) }));
}

/** Ends the page's session. Public pages stay open and use the remaining data. */
function endSession({ dispatch, subscribe }: Store, savedSession: Partial<SavedSession>) {
  if (!isPublicPage()) return void dispatch(clear());
  dispatch(authSlice.actions.applySession(savedSession));
  // the store still contains data of the previous user
  const unsubscribe = subscribe(() => {
    if (isPublicPage()) return;
    unsubscribe();
    location.reload();
  });
}

/** Rejects requests of a page that stayed open after its session ended in another tab, and shows the reason. */
async function rejectRequest(config: HttpRequest): Promise<never> {
  await loadNamespaces("auth");
  const data = { name: "error", message: translate("auth:module.notification.left.message") };
  throw new HttpFailure(data.message, { config, response: { status: 0, headers: {}, config, data } });
}

/** Authorizes all requests, renews an expired token once per request, and ends sessions that cannot be renewed. */
export function createAuthHooks(store: Store) {
  const { getState, dispatch } = store;
  const lock = new RefreshLock();
  /** The session of each request, since another user may sign in before it is answered. */
  const sessions = new WeakMap<HttpRequest, string | null>();
  const isCurrentSession = (config: HttpRequest) => sessions.get(config) === getState().auth.view;
  let pendingSignOut: ReturnType<typeof setTimeout> | undefined;

  function scheduleSignOut({ headers }: { headers: Headers }) {
    const { token } = getState().auth;
    // a request of an earlier session says nothing about the current one
    if (!token || headers.get("Authorization") !== bearer(token)) return;
    clearTimeout(pendingSignOut);
    pendingSignOut = setTimeout(() => {
      const currentToken = getState().auth.token;
      const { farewell, left } = getState().auth;
      if (!currentToken || currentToken === token) endSession(store, { farewell, left });
    }, signOutDelay);
  }

  async function renew(failure: HttpFailure): Promise<HttpResponse> {
    const config = failure.config!;
    if (!isCurrentSession(config)) throw failure;
    if (!getState().auth.refresh) {
      lock.cancelWaiters();
      if (getState().auth.token) saveUnsavedChanges(store, (failure.response!.data as RefreshResponse).message ?? "");
      scheduleSignOut(config);
      throw failure;
    }
    const release = await lock.acquire();
    try {
      const { refresh } = getState().auth;
      if (!refresh || !isCurrentSession(config)) throw failure;
      const tenant = getTenantName();
      if (tenant) config.headers.set("x-client", tenant);
      const renewal = await refreshAuthToken(refresh, config.headers);
      // a user who signed out meanwhile stays signed out
      if (getState().auth.refresh !== refresh) throw failure;
      if ("refusal" in renewal) {
        saveUnsavedChanges(store, renewal.refusal);
        scheduleSignOut(config);
        throw failure;
      }
      const { session } = renewal;
      config.headers.set("Authorization", bearer(session.token));
      dispatch(authSlice.actions.updateSession(session));
    } finally {
      release();
    }
    return new HttpClient().request(config);
  }

  return {
    async request(config: HttpRequest) {
      sessions.set(config, getState().auth.view);
      await lock.waitUntilFree();
      const { id, token } = getState().auth;
      if ((id && !token) || !isCurrentSession(config)) return rejectRequest(config);
      if (token) config.headers.set("Authorization", bearer(token));
      return config;
    },
    error: (failure: unknown) =>
      failure instanceof HttpFailure && failure.response?.status === 401 ? renew(failure) : Promise.reject(failure),
    stop: () => clearTimeout(pendingSignOut),
  };
}

/**
 * Signing in or out affects all tabs. A page with unsaved changes may stay open, but without a session, since it would act as the previous
 * user. If the service ended the session, each tab saves its unsaved changes.
 */
export function syncSessionAcrossTabs(store: Store) {
  const { getState, dispatch } = store;
  const { forgetTokens, applySavedInput, applyTokens } = authSlice.actions;
  const syncSession = ({ key }: StorageEvent) => {
    // without a key, the whole storage was cleared
    if (key !== storageKey && key !== null) return;
    const savedSession = { ...emptySession, ...readPersisted<SavedSession>(`${storageKey}.auth`) };
    const { token, view, holder } = getState().auth;
    if (savedSession.view === view) {
      if (!token) dispatch(applySavedInput(savedSession.left));
      return;
    }
    if (isPublicPage()) return endSession(store, savedSession);
    if (savedSession.view && savedSession.holder === holder) {
      dispatch(applyTokens(savedSession));
      return void dispatch(authActions.check({ view: savedSession.view }));
    }
    if (!savedSession.view && savedSession.farewell !== null) {
      saveUnsavedChanges(store, savedSession.farewell);
      return endSession(store, savedSession);
    }
    dispatch(forgetTokens());
    location.reload();
  };
  window.addEventListener("storage", syncSession);
  return () => window.removeEventListener("storage", syncSession);
}

/** Must be registered before other workers' hooks, so that they receive the renewed response and not the rejection. */
export function useAuthWorker() {
  const store = useAppStore();
  useLayoutEffect(() => {
    registerSocketConfig({
      config: (options) => ({
        ...options,
        extraHeaders: { ...options.extraHeaders, Authorization: bearer(store.getState().auth.token ?? "") },
      }),
    });
    const { request, error, stop } = createAuthHooks(store);
    const handles = addHttpInterceptors({ request, error });
    return () => {
      removeHttpInterceptors(handles);
      stop();
    };
  }, [store]);
  useEffect(() => syncSessionAcrossTabs(store), [store]);
}
