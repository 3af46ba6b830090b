import { useLocation, useNavigate } from "react-router";
import { isNativeShell } from "#core/device/device.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";

const retryDelay = 5000;

/** Stores the token of a link, again if signing out cleared the store, and removes it when the user leaves the page. */
function useLinkToken(link: string | null, isStored: boolean, store: (token: string) => void, remove: () => void) {
  useChangeEffect(() => void (link && !isStored && store(link)), [link, isStored]);
  useChangeEffect(() => remove, [link]);
}

/** Redirects users after sign-in to the page that they wanted to open, from every sign-in page. */
export function useSessionFlows() {
  const { token, checked, demoLoading, check, invite, restore, restoreRefused, ...auth } = useAuth();
  const { url, client } = useApiConfig();
  const { pathname, search, state } = useLocation() as ReturnType<typeof useLocation> & { state: { from?: string } | null };
  const navigate = useNavigate();
  const redirectTo = (path: string) => void navigate(path, { replace: true });

  const page = pathname.split("/")[2];
  const query = new URLSearchParams(search);
  const invitationLink = page === "registration" ? query.get("invite") : null;
  const restoreLink = page === "reset" ? query.get("restore") : null;

  const hasNoServer = isNativeShell() && !url && !client;
  useChangeEffect(() => void (hasNoServer && page !== "config" && redirectTo("/auth/config")), [hasNoServer, page]);

  useLinkToken(invitationLink, checked || !!invite, auth.getInviteToken, () => auth.setInviteToken(null));
  useLinkToken(restoreLink, checked || !!restore, auth.setRestoreToken, () => auth.setRestoreToken(null));
  useChangeEffect(() => void (restoreLink && auth.checkRestoreToken(restoreLink)), [restoreLink]);
  const isLinkMissing = (page === "registration" && !invitationLink) || (page === "reset" && !restoreLink);
  useChangeEffect(() => void (isLinkMissing && redirectTo("/auth")), [isLinkMissing]);
  useChangeEffect(() => void (restoreRefused && redirectTo("/auth/restore")), [restoreRefused]);

  useChangeEffect(() => {
    if (checked) return redirectTo(demoLoading ? "/auth/demo" : (state?.from ?? "/"));
    if (!token) return;
    // without a response the session may still be valid, so the check is repeated
    const controller = new AbortController();
    let timer: ReturnType<typeof setTimeout>;
    const checkSession = async () => {
      await check();
      clearTimeout(timer);
      if (!controller.signal.aborted) timer = setTimeout(checkSession, retryDelay);
    };
    void checkSession();
    window.addEventListener("online", checkSession, { signal: controller.signal });
    return () => {
      clearTimeout(timer);
      controller.abort();
    };
  }, [checked, token]);

  // nobody has to sign in while a session is checked; the server can be selected at any time
  return { isReady: page === "config" || (!token && !checked) };
}
