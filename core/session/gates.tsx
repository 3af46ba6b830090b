import type { ReactNode } from "react";
import { Navigate, useLocation } from "react-router";
import type { TenantModule } from "#common/api.ts";
import type { Compare } from "../feature.ts";
import { useAppSelector } from "../state/hooks.ts";
import type { PermissionQuery } from "./can.ts";
import { useCan } from "./useAuth.ts";

const useAddress = () => {
  const { pathname, search } = useLocation();
  return pathname + search;
};

/** Keeps the signed-in pages closed until the session is confirmed. */
export function RequireAuth({ children }: { children: ReactNode }) {
  const { checked, token } = useAppSelector((state) => state.auth);
  const address = useAddress();
  if (checked) return children;
  const query = new URLSearchParams(address.split("?")[1]);
  const link = query.get("token");
  const state = { from: token ? address : "/", query: { token: link, ...(link !== null && { email: query.get("email") }) } };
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
  permissions?: string[];
  compare?: Compare;
  children: ReactNode;
}) {
  const can = useCan();
  const from = useAddress();
  return !permissions || can({ required: permissions, compare }) ? children : <Navigate to="/" state={{ from }} />;
}

type PermittedProps = Exclude<PermissionQuery, string[]> & { permissions?: string[]; children: ReactNode };

/** Shows a piece of a screen only to those who may use it. */
export function Permitted({ permissions = [], children, ...query }: PermittedProps) {
  return useCan()({ ...query, required: permissions }) ? children : null;
}
