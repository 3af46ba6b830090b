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
import { authSlice, checkSession, sessionCheckPath, sessionKeyOf, type SavedSession } from "#core/session/authSlice.ts";
import { saveDrafts } from "#core/session/draftSavers.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppStore, type AppStore } from "#core/state/hooks.ts";
import { readPersisted, storageKey } from "#core/state/saved.ts";
import { mergeUnsent, readUnsent } from "#core/state/unsent.ts";
import { newestDrafts, readDrafts, type Draft } from "#kit/drafts/draftsStore.ts";

type Store = Pick<AppStore, "getState" | "dispatch" | "subscribe">;
type Drafts = Record<string, Draft>;
type SessionResponse = HttpResponse<{ data?: Partial<SessionInfo> | null; message?: string } | null | undefined>;

/** Time in milliseconds between the rejection of a session and its end. A user who signs in again meanwhile stays signed in. */
const signOutDelay = 1000;
/** Timeout in milliseconds. All other requests wait for a refresh, and a broken connection may never respond. */
const refreshTimeout = 30_000;
const emptySession: SavedSession = {
  token: null,
  refresh: null,
  view: null,
  session: null,
  holder: null,
  farewell: null,
  left: null,
};
const bearer = (token: string) => `Bearer ${token}`;

/** Checks whether the service could not respond, so that its response says nothing about the session. */
const isUnavailable = ({ status }: HttpResponse) => status === 429 || status >= 500;
const refusalOf = ({ data }: SessionResponse) => data?.message ?? "";

/** Renews the session, or returns the reason why the service refused. Other failures are thrown as network errors. */
async function refreshAuthToken(
  refresh: string,
  headers: Headers,
): Promise<{ session: Partial<SessionInfo> & { token: string } } | { refusal: string }> {
  // the default client delays requests until the refresh has finished, so this one would never start
  const response = await new HttpClient()
    .get<SessionResponse["data"]>(`/auth/refresh/${encodeURIComponent(refresh)}`, { headers, signal: AbortSignal.timeout(refreshTimeout) })
    .catch((failure: HttpFailure<SessionResponse["data"]>) => failure.response);
  if (!response || isUnavailable(response)) throw new HttpFailure("Network Error", { code: noNetwork });
  const session = response.status < 400 ? response.data?.data : undefined;
  return session?.token ? { session: { ...session, token: session.token } } : { refusal: refusalOf(response) };
}

/**
 * Runs a refresh when no other tab runs one. Some servers accept each refresh token only once, and all tabs of a restored window need a new
 * access token at the same time.
 */
function waitForOtherTabs(refresh: () => Promise<void>): Promise<void> {
  // only secure pages have the lock
  const locks = navigator.locks as LockManager | undefined;
  if (!locks) return refresh();
  return locks.request("session.refresh", { signal: AbortSignal.timeout(refreshTimeout) }, refresh).catch((failure) => {
    if (failure instanceof HttpFailure) throw failure;
    // the browser blocks the lock, or a phone has suspended the tab that holds it
    return refresh();
  });
}

/** Returns the saved session if another tab has replaced the refresh token. */
function readRenewedSession(refresh: string, current: SavedSession): SavedSession | undefined {
  const saved = readPersisted<SavedSession>(`${storageKey}.auth`);
  const isRenewed = saved?.token && saved.refresh && saved.refresh !== refresh && sessionKeyOf(saved) === sessionKeyOf(current);
  return isRenewed ? saved : undefined;
}

/** Checks whether the page is public, such as a form or a test, and stays open when a user signs in or out in another tab. */
function isPublicPage() {
  const page = isNativeShell() ? location.hash.slice(1) : location.pathname;
  return (registry.publicRoutes ?? []).some(({ path }) => path !== undefined && path !== "auth" && page.startsWith(path.replace("*", "")));
}

/** Adds the unsaved changes of this tab to those that another has saved, in case both saved them at the same time. */
function mergeInput(own: SavedSession["left"], saved: SavedSession["left"]): SavedSession["left"] {
  if (!own || (saved && saved.user !== own.user)) return saved;
  // cloned, because the store only saves objects that have changed
  const { user, drafts, unsent } = structuredClone(own);
  return {
    user,
    drafts: newestDrafts(saved?.drafts as Drafts | undefined, drafts as Drafts),
    unsent: mergeUnsent(saved?.unsent, unsent as Parameters<typeof mergeUnsent>[1]),
  };
}

/** Saves the user's unsaved changes for the next sign-in, together with those that other tabs have saved. */
function saveUnsavedChanges({ getState, dispatch }: Store, reason: string) {
  // stores the values of open forms as drafts; without a session this is no longer possible
  saveDrafts();
  const savedInput = readPersisted<SavedSession["left"]>(`${storageKey}.auth.left`);
  const otherTabsInput = savedInput?.user === getState().auth.holder ? savedInput : undefined;
  // the drafts in the store are included, because the browser's storage may be full or disabled
  const drafts = newestDrafts(
    otherTabsInput?.drafts as Drafts | undefined,
    readPersisted<Drafts>(`${storageKey}.drafts.forms`),
    readDrafts(getState()).forms,
  );
  dispatch(authSlice.actions.saveForNextSignIn({ reason, drafts, unsent: mergeUnsent(otherTabsInput?.unsent, readUnsent(getState())) }));
}

/** Ends the session in this tab. Public pages stay open, all others are replaced by the sign-in page. */
function endSessionInTab({ dispatch, subscribe }: Store, savedSession: Partial<SavedSession>) {
  if (!isPublicPage()) return void dispatch(clear());
  dispatch(authSlice.actions.applySession(savedSession));
  // the store still contains data of the previous user, so the client reloads when the user leaves the public page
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

/** Authorizes all requests, renews an expired token once per request, and ends sessions that cannot be renewed. @internal */
export function createAuthHooks(store: Store) {
  const { getState, dispatch } = store;
  const lock = new RefreshLock();
  /** Key of the session in which each request was sent. When the response arrives, another user may have signed in. */
  const sessionKeys = new WeakMap<HttpRequest, string | null>();
  const isCurrentSession = (config: HttpRequest) => sessionKeys.get(config) === sessionKeyOf(getState().auth);
  let pendingSignOut: ReturnType<typeof setTimeout> | undefined;

  function scheduleSignOut({ headers }: { headers: Headers }) {
    const { token } = getState().auth;
    // a request of an earlier session says nothing about the current one
    if (!token || headers.get("Authorization") !== bearer(token)) return;
    clearTimeout(pendingSignOut);
    pendingSignOut = setTimeout(() => {
      const { token: currentToken, farewell: endReason, left: unsavedInput } = getState().auth;
      const hasNewSession = currentToken && currentToken !== token;
      if (!hasNewSession) endSessionInTab(store, { farewell: endReason, left: unsavedInput });
    }, signOutDelay);
  }

  /** Ends the session if the service does not confirm it, whatever the status of the response. */
  function requireConfirmation(response: HttpResponse): HttpResponse {
    const { config, status } = response;
    if (!config.url.startsWith(sessionCheckPath) || !isCurrentSession(config) || isUnavailable(response)) return response;
    const isConfirmed = status < 400 && (response as SessionResponse).data?.data?.id;
    if (isConfirmed) return response;
    saveUnsavedChanges(store, refusalOf(response as SessionResponse));
    scheduleSignOut(config);
    // only this status ends a session elsewhere in the client
    throw new HttpFailure("The session has ended", { config, response: { ...response, status: 401 } });
  }

  function rejectFailure(failure: unknown): never {
    if (failure instanceof HttpFailure && failure.response) requireConfirmation(failure.response);
    throw failure;
  }

  /** Replaces the tokens, or ends the session if the service refuses to. */
  async function renewTokens(failure: HttpFailure) {
    const config = failure.config!;
    const { refresh } = getState().auth;
    if (!refresh || !isCurrentSession(config)) throw failure;
    function takeTokensOfOtherTab() {
      const renewed = readRenewedSession(refresh!, getState().auth);
      if (renewed) dispatch(authSlice.actions.applyTokens(renewed));
      return !!renewed;
    }
    if (takeTokensOfOtherTab()) return;
    const tenant = getTenantName();
    if (tenant) config.headers.set("x-client", tenant);
    const renewal = await refreshAuthToken(refresh, config.headers);
    // a user who signed out meanwhile stays signed out
    if (!isCurrentSession(config)) throw failure;
    if ("session" in renewal) return void dispatch(authSlice.actions.touchToken(renewal.session));
    // another tab can have used the token first, because this one sees with a short delay what others have saved
    if (takeTokensOfOtherTab()) return;
    saveUnsavedChanges(store, renewal.refusal);
    scheduleSignOut(config);
    throw failure;
  }

  async function renew(failure: HttpFailure): Promise<HttpResponse> {
    const config = failure.config!;
    if (!isCurrentSession(config)) throw failure;
    const canRefresh = !!getState().auth.refresh;
    if (!canRefresh) {
      lock.cancelWaiters();
      if (getState().auth.token) saveUnsavedChanges(store, refusalOf(failure.response as SessionResponse));
      scheduleSignOut(config);
      throw failure;
    }
    const release = await lock.acquire();
    try {
      await waitForOtherTabs(() => renewTokens(failure));
      config.headers.set("Authorization", bearer(getState().auth.token!));
    } finally {
      release();
    }
    return new HttpClient().request(config).then(requireConfirmation, rejectFailure);
  }

  return {
    async request(config: HttpRequest) {
      sessionKeys.set(config, sessionKeyOf(getState().auth));
      await lock.waitUntilFree();
      const { id, token } = getState().auth;
      const isSignedOutElsewhere = id && !token;
      if (isSignedOutElsewhere || !isCurrentSession(config)) return rejectRequest(config);
      if (token) config.headers.set("Authorization", bearer(token));
      return config;
    },
    response: requireConfirmation,
    error: (failure: unknown) =>
      failure instanceof HttpFailure && failure.response?.status === 401 ? renew(failure) : rejectFailure(failure),
    stop: () => clearTimeout(pendingSignOut),
  };
}

/** Updates this tab when the user signs in or out in another one. */
export function syncSessionAcrossTabs(store: Store) {
  const { getState, dispatch } = store;
  const { forgetTokens, applySavedInput, applyTokens } = authSlice.actions;
  const syncSession = ({ key }: StorageEvent) => {
    // without a key, the whole storage was cleared
    if (key !== storageKey && key !== null) return;
    const savedSession = { ...emptySession, ...readPersisted<SavedSession>(`${storageKey}.auth`) };
    const { auth } = getState();
    const isSameSession = sessionKeyOf(savedSession) === sessionKeyOf(auth);
    if (isSameSession) {
      // after the end of a session, each tab adds its unsaved changes to the saved ones
      if (!auth.token) dispatch(applySavedInput(mergeInput(auth.left, savedSession.left)));
      // some servers accept each refresh token only once, so the tabs share the latest
      else if (savedSession.refresh !== auth.refresh) dispatch(applyTokens(savedSession));
      return;
    }
    if (isPublicPage()) return endSessionInTab(store, savedSession);

    const { holder: userId, farewell: endReason } = savedSession;
    const isSignedIn = !!sessionKeyOf(savedSession);
    const hasSameUserSignedIn = isSignedIn && userId === auth.holder;
    if (hasSameUserSignedIn) {
      dispatch(applyTokens(savedSession));
      return void dispatch(checkSession());
    }
    const hasServiceEndedSession = !isSignedIn && endReason !== null;
    if (hasServiceEndedSession) {
      saveUnsavedChanges(store, endReason);
      return endSessionInTab(store, savedSession);
    }
    // The user can cancel the reload to keep unsaved changes. The page then has no session, so that it cannot act as the previous user.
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
    const { stop, ...hooks } = createAuthHooks(store);
    const handles = addHttpInterceptors(hooks);
    return () => {
      removeHttpInterceptors(handles);
      stop();
    };
  }, [store]);
  useEffect(() => syncSessionAcrossTabs(store), [store]);
}
