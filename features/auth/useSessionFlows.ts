import { useLocation, useNavigate } from "react-router";
import { isNativeShell } from "#core/device/device.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";

const retryDelay = 5000;

/** Stores the token of a link, again if signing out cleared the store, and removes it when the user leaves the address. */
function useLinkToken(link: string | null, isHeld: boolean, take: (token: string) => void, drop: () => void) {
  useChangeEffect(() => void (link && !isHeld && take(link)), [link, isHeld]);
  useChangeEffect(() => drop, [link]);
}

/** Redirects users after sign-in to the page that they wanted to open, from every sign-in page. */
export function useSessionFlows() {
  const { token, checked, demoLoading, check, invite, restore, restoreRefused, ...auth } = useAuth();
  const { url, client } = useApiConfig();
  const { pathname, search, state } = useLocation() as ReturnType<typeof useLocation> & { state: { from?: string } | null };
  const navigate = useNavigate();
  const goTo = (address: string) => void navigate(address, { replace: true });

  const page = pathname.split("/")[2];
  const query = new URLSearchParams(search);
  const invitationLink = page === "registration" ? query.get("invite") : null;
  const restoreLink = page === "reset" ? query.get("restore") : null;

  const isHomeless = isNativeShell() && !url && !client;
  useChangeEffect(() => void (isHomeless && page !== "config" && goTo("/auth/config")), [isHomeless, page]);

  useLinkToken(invitationLink, checked || !!invite, auth.getInviteToken, () => auth.setInviteToken(null));
  useLinkToken(restoreLink, checked || !!restore, auth.setRestoreToken, () => auth.setRestoreToken(null));
  useChangeEffect(() => void (restoreLink && auth.checkRestoreToken(restoreLink)), [restoreLink]);
  const isWithoutLink = (page === "registration" && !invitationLink) || (page === "reset" && !restoreLink);
  useChangeEffect(() => void (isWithoutLink && goTo("/auth")), [isWithoutLink]);
  useChangeEffect(() => void (restoreRefused && goTo("/auth/restore")), [restoreRefused]);

  useChangeEffect(() => {
    if (checked) return goTo(demoLoading ? "/auth/demo" : (state?.from ?? "/"));
    if (!token) return;
    // a check without a response says nothing about the session, so it is repeated
    const left = new AbortController();
    let timer: ReturnType<typeof setTimeout>;
    const ask = async () => {
      await check();
      clearTimeout(timer);
      if (!left.signal.aborted) timer = setTimeout(ask, retryDelay);
    };
    void ask();
    window.addEventListener("online", ask, { signal: left.signal });
    return () => {
      clearTimeout(timer);
      left.abort();
    };
  }, [checked, token]);

  // nobody has to sign in while a session is checked; the server can be selected at any time
  return { isOpen: page === "config" || (!token && !checked) };
}
