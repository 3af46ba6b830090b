import { isNativeShell } from "#core/device/device.ts";
import { useAuth } from "#core/session/useAuth.ts";

/** Where strangers find the career page. In a shell the page's own address is nobody else's. */
export function useCareerUrl() {
  const { host } = useAuth();
  return `${isNativeShell() ? host : location.origin}/x/career`;
}
