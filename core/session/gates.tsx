import { startTransition, useEffect, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { Navigate, useLocation, useMatches } from "react-router";
import type { TenantModule } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { Compare } from "../feature.ts";
import { useMountEffect } from "../hooks/useEffectOn.ts";
import { delayedValue, setPendingScreen, signalFirstScreen } from "../lazy.ts";
import { loadPage, prefetchPage } from "../navigation/prefetchPage.ts";
import { waitForResponses } from "../requests/http.ts";
import { useAppSelector, useAppStore } from "../state/hooks.ts";
import { checkSession } from "./authSlice.ts";
import type { PermissionQuery } from "./can.ts";
import { closePage } from "./draftSavers.ts";
import { useCan } from "./useAuth.ts";

const useCurrentPath = () => {
  const { pathname, search } = useLocation();
  return pathname + search;
};

/** Maximum time in milliseconds that the layout waits for the page. */
const maxPageWait = 1500;
/** Maximum time in milliseconds that further requests wait for the first screen. */
const maxScreenWait = 3000;

/**
 * Confirms a saved session, and loads the code of the whole page in parallel. Otherwise, each component would load only after its parent.
 */
function useSessionCheck() {
  const store = useAppStore();
  const { dispatch, getState } = store;
  const matches = useMatches();
  const location = useLocation();
  // Without a saved session, there is nothing to check.
  const [state, setState] = useState<"checking" | "unconfirmed" | "done">(() => (getState().auth.token ? "checking" : "done"));
  const [rendered] = useState(() => Promise.withResolvers<void>());

  useMountEffect(() => {
    if (state === "done") return;
    async function open() {
      void loadPage(matches, location.pathname);
      if (!getState().auth.checked) {
        await dispatch(checkSession());
        const { checked, demoLoading } = getState().auth;
        // The sign-in pages show a message while demo data is created or deleted.
        if (!checked || demoLoading) return setState("unconfirmed");
      }
      const page = prefetchPage(matches, location, store);
      await Promise.race([page.ready, delayedValue(undefined, maxPageWait)]);
      startTransition(() => setState("done"));
      const firstScreen = Promise.all([page.complete, rendered.promise]).then(waitForResponses);
      await Promise.race([firstScreen, delayedValue(undefined, maxScreenWait)]);
      signalFirstScreen();
    }
    setPendingScreen(open());
  });
  // Runs after the effects of the page, which send its first requests.
  useEffect(() => void (state === "done" && rendered.resolve()), [state, rendered]);
  return state;
}

/** Renders staff pages after the session is confirmed. Otherwise, it redirects to the sign-in pages. */
export function RequireAuth({ fallback, children }: { fallback?: ReactNode; children: ReactNode }) {
  const checked = useAppSelector((state) => state.auth.checked);
  const sessionCheck = useSessionCheck();
  const path = useCurrentPath();
  if (sessionCheck === "checking") return fallback;
  if (checked && sessionCheck === "done") return children;
  const query = new URLSearchParams(path.split("?")[1]);
  const token = query.get("token");
  // Without a session, signing in opens the start page, except for links with a consent, which is given after signing in.
  const returnsToPath = sessionCheck === "unconfirmed" || query.has("consent");
  const state = {
    from: returnsToPath ? path : "/",
    // The sign-in form fills in the email address of links with a token.
    query: { token, ...(token !== null && { email: query.get("email") }) },
  };
  return <Navigate to="/auth" replace state={state} />;
}

/** Hides a section unless the company has its module. */
export function RequireModule({ module, children }: { module: TenantModule | TenantModule[]; children: ReactNode }) {
  const modules = useAppSelector((state) => state.auth.modules);
  const from = useCurrentPath();
  return [module].flat().some((name) => modules.includes(name)) ? children : <Navigate to="/" state={{ from }} />;
}

/** Hides a page from users without its permissions. Without `permissions`, every user can open the page. */
export function RequirePermissions({
  permissions,
  compare = "every",
  children,
}: {
  permissions?: Permission[];
  compare?: Compare;
  children: ReactNode;
}) {
  const can = useCan();
  const from = useCurrentPath();
  const isOpen = !permissions || can({ required: permissions, compare });
  const wasOpen = useRef(isOpen);
  // If the permission is withdrawn while a form is open, its input is saved and the user is informed.
  useLayoutEffect(() => {
    if (wasOpen.current && !isOpen) closePage();
    wasOpen.current = isOpen;
  }, [isOpen]);
  return isOpen ? children : <Navigate to="/" state={{ from }} />;
}

type PermittedProps = Exclude<PermissionQuery, Permission> & { permissions?: Permission[]; children: ReactNode };

/** Renders its children only for users with the permissions. */
export function Permitted({ permissions = [], children, ...query }: PermittedProps) {
  return useCan()({ ...query, required: permissions }) ? children : null;
}
