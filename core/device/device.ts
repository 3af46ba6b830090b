type ShellGlobals = { cordova?: { platformId?: string }; desktopShell?: unknown };
const shellGlobals = () => globalThis as ShellGlobals;

export type DeviceType = "tablet" | "mobile" | "desktop";

export function getDeviceType(userAgent = navigator.userAgent): DeviceType {
  // Android phones send "Mobile", Android tablets do not.
  if (/tablet|ipad|playbook|silk|android(?!.*mobi)/i.test(userAgent)) return "tablet";
  if (/Mobile|Android|iP(hone|od)|IEMobile|BlackBerry|Kindle|Silk-Accelerated|(hpw|web)OS|Opera M(obi|ini)/.test(userAgent))
    return "mobile";
  return "desktop";
}

export const isPhoneApp = () => !!shellGlobals().cordova?.platformId;

/** Checks for the phone app or the desktop window, whose pages have no public URL. */
export const isNativeShell = () => isPhoneApp() || !!shellGlobals().desktopShell || /electron/i.test(navigator.userAgent);

/** Recent iPads identify as a Mac, and are treated as one. */
export const isIosDevice = () => /^(iPad|iPhone|iPod)( Simulator)?$/.test(navigator.platform);
