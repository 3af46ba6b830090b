type ShellMarks = { cordova?: { platformId?: string }; desktopShell?: unknown };
const shellMarks = () => globalThis as ShellMarks;

export type DeviceType = "tablet" | "mobile" | "desktop";

export function getDeviceType(userAgent = navigator.userAgent): DeviceType {
  if (/tablet|ipad|playbook|silk|android(?!.*mobi)/i.test(userAgent)) return "tablet";
  if (/Mobile|Android|iP(hone|od)|IEMobile|BlackBerry|Kindle|Silk-Accelerated|(hpw|web)OS|Opera M(obi|ini)/.test(userAgent))
    return "mobile";
  return "desktop";
}

export const isPhoneApp = () => !!shellMarks().cordova?.platformId;

/** The phone app or the desktop window, where the page has no address of its own. */
export const isNativeShell = () => isPhoneApp() || !!shellMarks().desktopShell || /electron/i.test(navigator.userAgent);

/** A current iPad calls itself a Mac and counts as one here. */
export const isIosDevice = () => /^(iPad|iPhone|iPod)( Simulator)?$/.test(navigator.platform);
