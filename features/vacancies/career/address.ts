import type { Id } from "#common/api.ts";
import { isNativeShell } from "#core/device/device.ts";
import { useAppSelector } from "#core/state/hooks.ts";

export const careerPath = "/x/career";

/** Where strangers find the career page, or one vacancy on it. A native shell's own address leads nobody else anywhere. */
export function useCareerLink(id?: Id): string {
  const host = useAppSelector((state) => state.auth.host);
  return [(isNativeShell() ? host : location.origin).replace(/\/$/, "") + careerPath, id].filter(Boolean).join("/");
}
