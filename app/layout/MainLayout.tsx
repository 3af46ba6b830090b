import { Outlet } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
export function MainLayout() {
  const { logout } = useAuth();
  return (
    <div className="flex h-full flex-col">
      <button onClick={logout}>Sign out</button>
      <div className="flex min-h-0 grow overflow-auto">
        <Outlet />
      </div>
    </div>
  );
}
