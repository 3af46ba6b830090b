import { useEffect, useLayoutEffect } from "react";
import type { SessionInfo } from "#common/api.ts";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { getTenantName } from "#core/requests/address.ts";
import { addHttpInterceptors, removeHttpInterceptors } from "#core/requests/http.ts";
import { HttpClient, HttpFailure, noNetwork, type HttpReply, type HttpRequest } from "#core/requests/HttpClient.ts";
import { RefreshLock } from "#core/requests/refreshLock.ts";
import { registerSocketConfig } from "#core/requests/socket.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { keepUnsaved } from "#core/session/farewell.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppStore, type AppDispatch, type RootState } from "#core/state/hooks.ts";
import { readPersisted, storageKey } from "#core/state/saved.ts";

type Store = { getState: () => RootState; dispatch: AppDispatch };
type Answer = { data?: SessionInfo; message?: string };

const signOutDelay = 1000;
const bearer = (token: string) => `Bearer ${token}`;

/** Asks for a renewed session, or learns why there is none. Anything but an answer fails like a lost connection. */
async function refreshAuthToken(refresh: string, headers: Headers): Promise<{ session: SessionInfo } | { refusal: string }> {
  // without the hooks, so that it is never itself authorised or refreshed again
  const reply = await new HttpClient()
    .get<Answer>(`/auth/refresh/${encodeURIComponent(refresh)}`, { headers })
    .catch((failure: HttpFailure<Answer>) => failure.response);
  if (reply && reply.status >= 400 && reply.status < 500) return { refusal: reply.data?.message ?? "" };
  const session = reply?.data?.data;
  if (!session?.token) throw new HttpFailure("Network Error", { code: noNetwork });
  return { session };
}

/** Nothing is sent for a page that stayed when its session was left in another tab. Whoever asks hears why. */
async function refuseToSend(config: HttpRequest): Promise<never> {
  await loadNamespaces("auth");
  const data = { name: "error", message: translate("auth:module.notification.left.message") };
  throw new HttpFailure(data.message, { config, response: { status: 0, headers: {}, config, data } });
}

/** Signs every request, renews an expired token once a request, and ends a session that cannot be renewed. */
export function createAuthHooks({ getState, dispatch }: Store) {
  const lock = new RefreshLock();
  let pendingSignOut: ReturnType<typeof setTimeout> | undefined;

  function signOutSoon({ headers }: { headers: Headers }) {
    const { token } = getState().auth;
    // a request of a former session says nothing about the present one
    if (!token || headers.get("Authorization") !== bearer(token)) return;
    clearTimeout(pendingSignOut);
    pendingSignOut = setTimeout(() => {
      const held = getState().auth.token;
      if (!held || held === token) dispatch(clear());
    }, signOutDelay);
  }

  async function renew(failure: HttpFailure): Promise<HttpReply> {
    const config = failure.config!;
    if (!getState().auth.refresh) {
      lock.cancelWaiters();
      signOutSoon(config);
      throw failure;
    }
    const release = await lock.acquire();
    try {
      const { refresh } = getState().auth;
      if (!refresh) throw failure;
      const tenant = getTenantName();
      if (tenant) config.headers.set("x-client", tenant);
      const answer = await refreshAuthToken(refresh, config.headers);
      // who signed out while the answer was on its way stays signed out
      if (getState().auth.refresh !== refresh) throw failure;
      if ("refusal" in answer) {
        // the refused page takes its forms along, and nothing is kept for anybody without a session
        keepUnsaved();
        dispatch(authSlice.actions.dismiss({ reason: answer.refusal, drafts: readPersisted(`${storageKey}.drafts.forms`) ?? {} }));
        signOutSoon(config);
        throw failure;
      }
      const { session } = answer;
      config.headers.set("Authorization", bearer(session.token));
      dispatch(authSlice.actions.touchToken(session));
    } finally {
      release();
    }
    return new HttpClient().request(config);
  }

  return {
    async request(config: HttpRequest) {
      await lock.untilFree();
      const { id, token } = getState().auth;
      if (id && !token) return refuseToSend(config);
      if (token) config.headers.set("Authorization", bearer(token));
      return config;
    },
    error: (failure: unknown) =>
      failure instanceof HttpFailure && failure.response?.status === 401 ? renew(failure) : Promise.reject(failure),
    stop: () => clearTimeout(pendingSignOut),
  };
}

/**
 * Who signs in or out in one tab does so in all of them. A page that holds something unsaved may stay, but not its session:
 * it would go on as the former user.
 */
export function followOtherTabs({ getState, dispatch }: Store) {
  const follow = ({ key }: StorageEvent) => {
    if (key !== storageKey || (readPersisted("state.auth.view") ?? null) === getState().auth.view) return;
    window.removeEventListener("storage", follow);
    dispatch(authSlice.actions.forgetTokens());
    location.reload();
  };
  window.addEventListener("storage", follow);
  return () => window.removeEventListener("storage", follow);
}

/** Stands before the other workers' hooks, so that they see the renewed reply and not the refusal. */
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
  useEffect(() => followOtherTabs(store), [store]);
}
