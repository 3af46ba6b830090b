import { isNativeShell } from "#core/device/device.ts";
import { InstallAppButton } from "./InstallAppButton.tsx";

// a second language for dates would cost each page's start some hundredths of a second
const builtAt = __BUILD_TIME__.replace(/^(\d+)-(\d+)-(\d+)T(\d+:\d+).*/, "$3.$2.$1, $4");

/** When this client was built and which one it is, for those who report a fault. */
export const BuildInfo = ({ className = "" }: { className?: string }) => (
  <footer className={`flex h-11 flex-none items-center justify-center gap-3 text-xs text-faint print:hidden ${className}`}>
    <span>{builtAt}</span>
    <span className="h-3 w-px bg-line" />
    <span>{__VERSION__}</span>
    {!isNativeShell() && <InstallAppButton />}
  </footer>
);
