import { isNativeShell } from "#core/device/device.ts";
import { InstallAppButton } from "./InstallAppButton.tsx";

// "31.12.2026, 14:05", formatted without `Intl`, whose initialization for another locale would delay the start.
const builtAt = __BUILD_TIME__.replace(/^(\d+)-(\d+)-(\d+)T(\d+:\d+).*/, "$3.$2.$1, $4");

/** Date and version of the build, for bug reports. */
export const BuildInfo = ({ className = "" }: { className?: string }) => (
  <footer className={`flex h-11 flex-none items-center justify-center gap-3 text-xs text-faint print:hidden ${className}`}>
    <span>{builtAt}</span>
    <span className="h-3 w-px bg-line" />
    <span>{__VERSION__}</span>
    {!isNativeShell() && <InstallAppButton />}
  </footer>
);
