import { isNativeShell } from "../device/device.ts";

/**
 * A whole address of the client as the service knew it, at the place where this page came from: the company may have moved
 * since. In the native shells the page's own address is nobody else's.
 */
export const toCurrentOrigin = (link: string) => (isNativeShell() ? link : `${location.origin}${new URL(link).pathname}`);
