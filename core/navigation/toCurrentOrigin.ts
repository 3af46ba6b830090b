import { isNativeShell } from "../device/device.ts";

/**
 * Replaces the origin of a link from the service by that of the current page, since the company's URL may have changed. Native shells keep
 * the link, because their own origin is not public.
 */
export const toCurrentOrigin = (link: string) => (isNativeShell() ? link : `${location.origin}${new URL(link).pathname}`);
