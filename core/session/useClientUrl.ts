import { isNativeShell } from "../device/device.ts";
import { withScheme } from "../requests/apiUrl.ts";
import { useAuth } from "./useAuth.ts";

/** Returns the public URL of the client. In native shells, the page's own URL is not public. */
export function useClientUrl() {
  const { host } = useAuth();
  if (!isNativeShell()) return location.origin;
  return host ? withScheme(host.replace(/\/$/, "")) : "";
}
