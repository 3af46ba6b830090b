import { isNativeShell } from "../device/device.ts";
import { useAuth } from "./useAuth.ts";

/** Where others open the client in a browser. In a shell the page's own address is nobody else's. */
export function useWebAddress() {
  const { host } = useAuth();
  return isNativeShell() ? host.replace(/\/$/, "") : location.origin;
}
