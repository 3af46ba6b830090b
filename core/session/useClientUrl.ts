import { isNativeShell } from "../device/device.ts";
import { useAuth } from "./useAuth.ts";

/** Returns the public URL of the client. In native shells, the page's own URL is not public. */
export function useClientUrl() {
  const { host } = useAuth();
  return isNativeShell() ? host.replace(/\/$/, "") : location.origin;
}
