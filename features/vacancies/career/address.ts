import { isNativeShell } from "#core/device/device.ts";
import { useAuth } from "#core/session/useAuth.ts";

export const careerPath = "/x/career";

/** Where strangers find the career page. In a shell the page's own address is nobody else's. */
export function useCareerUrl() {
  const { host } = useAuth();
  return (isNativeShell() ? host.replace(/\/$/, "") : location.origin) + careerPath;
}
