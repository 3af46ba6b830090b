import { useLocation, useNavigate } from "react-router";
import { isNativeShell } from "#core/device/device.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useAuth, useAuthResponse } from "#core/session/useAuth.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";

const retryDelay = 5000;

type LinkToken = {
  /** Token in the URL of an emailed link. */
  token: string | null;
  /** Whether nobody is signed in and the token is not stored yet. */
  shouldStore: boolean;
  /** Can return a function that is called when the token no longer has to be stored. */
  store: (token: string) => void | (() => void);
  remove: () => void;
};

/** Stores the token of a link until the user leaves the page. */
function useLinkToken({ token, shouldStore, store, remove }: LinkToken) {
  useEffectOn(() => {
    if (token && shouldStore) return store(token);
  }, [token, shouldStore]);
  useEffectOn(() => remove, [token]);
}

/** Repeats a request every few seconds until it is stopped, because the service may not respond at first. */
function startRequests(request: () => Promise<unknown>) {
  const controller = new AbortController();
  let timer: ReturnType<typeof setTimeout>;
  const send = async () => {
    await request();
    clearTimeout(timer);
    if (!controller.signal.aborted) timer = setTimeout(send, retryDelay);
  };
  void send();
  window.addEventListener("online", send, { signal: controller.signal });
  return () => {
    clearTimeout(timer);
    controller.abort();
  };
}

/** Handles what all sign-in pages share: tokens in emailed links, the check of an existing session, and redirects. */
export function useSessionFlows() {
  const { token, checked, demoLoading, check, invite, restore, restoreRefused, ...auth } = useAuth();
  const { linkError } = useAuthResponse();
  const { url, client } = useApiConfig();
  const { pathname, search, state } = useLocation() as ReturnType<typeof useLocation> & { state: { from?: string } | null };
  const navigate = useNavigate();
  const redirectTo = (path: string) => void navigate(path, { replace: true });

  // "registration" in "/auth/registration"
  const page = pathname.split("/")[2];
  const query = new URLSearchParams(search);
  const invitationToken = page === "registration" ? query.get("invite") : null;
  const restoreToken = page === "reset" ? query.get("restore") : null;

  const hasSelectedServer = !!url || !!client;
  const mustSelectServer = isNativeShell() && !hasSelectedServer && page !== "config";
  useEffectOn(() => {
    if (mustSelectServer) redirectTo("/auth/config");
  }, [mustSelectServer, page]);

  useLinkToken({
    token: invitationToken,
    shouldStore: !checked && !invite && !linkError,
    // loads the invitation to which the token belongs, and stores it
    store: (invitation) => startRequests(() => auth.getInviteToken(invitation)),
    remove: () => auth.setInviteToken(null),
  });
  useLinkToken({
    token: restoreToken,
    shouldStore: !checked && !restore,
    store: auth.setRestoreToken,
    remove: () => auth.setRestoreToken(null),
  });
  useEffectOn(() => {
    if (restoreToken) auth.checkRestoreToken(restoreToken);
  }, [restoreToken]);
  const isTokenMissing = (page === "registration" && !invitationToken) || (page === "reset" && !restoreToken);
  useEffectOn(() => {
    if (isTokenMissing) redirectTo("/auth");
  }, [isTokenMissing]);
  useEffectOn(() => {
    if (restoreRefused) redirectTo("/auth/restore");
  }, [restoreRefused]);

  useEffectOn(() => {
    if (checked) return redirectTo(demoLoading ? "/auth/demo" : (state?.from ?? "/"));
    if (token) return startRequests(check);
  }, [checked, token]);

  // no sign-in form is shown while an existing session is checked; the server can be selected at any time
  return { isReady: page === "config" || (!token && !checked) };
}
