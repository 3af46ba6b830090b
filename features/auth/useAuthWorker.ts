import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from "axios";
import { useEffect } from "react";
import type { SessionInfo } from "#common/api.ts";
import { getTenantName } from "#core/requests/address.ts";
import { addHttpInterceptors, createPlainClient, removeHttpInterceptors } from "#core/requests/http.ts";
import { RefreshLock } from "#core/requests/refreshLock.ts";
import { registerSocketConfig } from "#core/requests/socket.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppStore, type AppDispatch, type RootState } from "#core/state/hooks.ts";

type Store = { getState: () => RootState; dispatch: AppDispatch };

const signOutDelay = 1000;
const bearer = (token: string) => `Bearer ${token}`;

/** The refresh travels without the hooks, so that it is never itself authorised or refreshed again. */
async function refreshAuthToken(refresh: string, headers: InternalAxiosRequestConfig["headers"]) {
  const reply = await createPlainClient().get<{ data?: SessionInfo }>(`/auth/refresh/${encodeURIComponent(refresh)}`, { headers });
  return reply.data.data;
}

/** Signs every request, renews an expired token once a request, and ends a session that cannot be renewed. */
export function createAuthHooks({ getState, dispatch }: Store) {
  const lock = new RefreshLock();
  let pendingSignOut: ReturnType<typeof setTimeout> | undefined;

  function signOutSoon(refused: string | null) {
    // a request of a former session says nothing about the present one
    if (!refused || refused !== getState().auth.token) return;
    clearTimeout(pendingSignOut);
    pendingSignOut = setTimeout(() => getState().auth.token === refused && dispatch(clear()), signOutDelay);
  }

  async function renew(failure: AxiosError): Promise<AxiosResponse> {
    const config = failure.config!;
    const sentToken = String(config.headers.get("Authorization") ?? "").replace(/^Bearer /, "") || null;
    if (!getState().auth.refresh) {
      lock.cancelWaiters();
      signOutSoon(sentToken);
      throw failure;
    }
    const release = await lock.acquire();
    try {
      const { refresh } = getState().auth;
      if (!refresh) throw failure;
      const tenant = getTenantName();
      if (tenant) config.headers.set("x-client", tenant);

      const session = await refreshAuthToken(refresh, config.headers).catch((refusal: AxiosError) => {
        // without an answer nothing is known of the session: the request fails as a lost connection does
        if (!refusal.response || refusal.response.status >= 500) throw new AxiosError("Network Error", AxiosError.ERR_NETWORK, config);
        return undefined;
      });
      if (!session?.token) {
        signOutSoon(sentToken);
        throw failure;
      }
      config.headers.set("Authorization", bearer(session.token));
      dispatch(authSlice.actions.touchToken(session));
    } finally {
      release();
    }
    return createPlainClient().request(config);
  }

  return {
    async request(config: InternalAxiosRequestConfig) {
      await lock.untilFree();
      const { token } = getState().auth;
      if (token) config.headers.set("Authorization", bearer(token));
      return config;
    },
    error: (failure: unknown) =>
      failure instanceof AxiosError && failure.response?.status === 401 ? renew(failure) : Promise.reject(failure),
    stop: () => clearTimeout(pendingSignOut),
  };
}

export function useAuthWorker() {
  const store = useAppStore();
  useEffect(() => {
    registerSocketConfig({
      config: (options) => ({
        ...options,
        extraHeaders: { ...options.extraHeaders, Authorization: bearer(store.getState().auth.token ?? "") },
      }),
    });
    const { request, error, stop } = createAuthHooks(store as unknown as Store);
    const handles = addHttpInterceptors({ request, error });
    return () => {
      removeHttpInterceptors(handles);
      stop();
    };
  }, [store]);
}
