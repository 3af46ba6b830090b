import { startTransition, useEffect, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { Navigate, useLocation, useMatches } from "react-router";
import type { TenantModule } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { Compare } from "../feature.ts";
import { useMountEffect } from "../hooks/useChangeEffect.ts";
import { delayedValue, expectScreen, tellFirstScreen } from "../lazy.ts";
import { loadPage, prefetchPage } from "../navigation/preparePage.ts";
import { untilAnswered } from "../requests/http.ts";
import { useAppSelector, useAppStore } from "../state/hooks.ts";
import { authActions } from "./authSlice.ts";
import type { PermissionQuery } from "./can.ts";
import { closePage } from "./farewell.ts";
import { useCan } from "./useAuth.ts";

const useAddress = () => {
  const { pathname, search } = useLocation();
  return pathname + search;
};

/** Longer than this the page does not hold back the frame around it. */
const pageDelay = 1500;
/** Longer than this the page on the screen does not hold back what else the client needs. */
const screenDelay = 3000;

/**
 * Lets people in: confirms a session that the browser kept, right where the user is, and fetches the code of the whole page
 * meanwhile. Left to itself, each layer would ask for its own only after the one around it has come.
 */
function useEntrance() {
  const store = useAppStore();
  const { dispatch, getState } = store;
  const matches = useMatches();
  const location = useLocation();
  const [state, setState] = useState(() => (getState().auth.token ? "opening" : "settled"));
  const [drawn] = useState(() => Promise.withResolvers<void>());

  useMountEffect(() => {
    if (state === "settled") return;
    async function open() {
      void loadPage(matches, location.pathname);
      if (!getState().auth.checked) {
        await dispatch(authActions.check({ view: getState().auth.view }));
        const { checked, demoLoading } = getState().auth;
        if (!checked || demoLoading) return setState("doubtful");
      }
      const page = prefetchPage(matches, location, store);
      await Promise.race([page.ready, delayedValue(undefined, pageDelay)]);
      startTransition(() => setState("settled"));
      await Promise.race([Promise.all([page.whole, drawn.promise]).then(untilAnswered), delayedValue(undefined, screenDelay)]);
      tellFirstScreen();
    }
    expectScreen(open());
  });
  // what the page asks for as it comes has been asked for by now
  useEffect(() => void (state === "settled" && drawn.resolve()), [state, drawn]);
  return state;
}

/** Keeps the signed-in pages closed until the session is confirmed. Whatever takes more than a plain yes is left to the sign-in pages. */
export function RequireAuth({ waiting, children }: { waiting?: ReactNode; children: ReactNode }) {
  const checked = useAppSelector((state) => state.auth.checked);
  const entrance = useEntrance();
  const address = useAddress();
  if (entrance === "opening") return waiting;
  if (checked && entrance === "settled") return children;
  const query = new URLSearchParams(address.split("?")[1]);
  const link = query.get("token");
  // what somebody brings back from a page elsewhere is still needed after signing in
  const isAwaited = entrance === "doubtful" || query.has("consent");
  const state = {
    from: isAwaited ? address : "/",
    query: { token: link, ...(link !== null && { email: query.get("email") }) },
  };
  return <Navigate to="/auth" replace state={state} />;
}

/** Keeps a section closed while the company does not have its module. */
export function RequireModule({ module, children }: { module: TenantModule | TenantModule[]; children: ReactNode }) {
  const modules = useAppSelector((state) => state.auth.modules);
  const from = useAddress();
  return [module].flat().some((name) => modules.includes(name)) ? children : <Navigate to="/" state={{ from }} />;
}

/** Keeps a page closed to those who may not see it; one that asks for nothing is open. */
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
  const from = useAddress();
  const isOpen = !permissions || can({ required: permissions, compare });
  const wasOpen = useRef(isOpen);
  // whoever loses the right while writing on the page learns why it went, and still finds what was written
  useLayoutEffect(() => {
    if (wasOpen.current && !isOpen) closePage();
    wasOpen.current = isOpen;
  }, [isOpen]);
  return isOpen ? children : <Navigate to="/" state={{ from }} />;
}

type PermittedProps = Exclude<PermissionQuery, Permission> & { permissions?: Permission[]; children: ReactNode };

/** Shows a piece of a screen only to those who may use it. */
export function Permitted({ permissions = [], children, ...query }: PermittedProps) {
  return useCan()({ ...query, required: permissions }) ? children : null;
}
