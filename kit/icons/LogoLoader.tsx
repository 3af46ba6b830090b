import type { SVGProps } from "react";
import { useThemePreference } from "#core/state/useThemePreference.ts";
import { LogoGraphic } from "./LogoGraphic.tsx";

/** The mark while something is awaited: the same that the host page shows until the client runs, and in its styles. */
export function LogoLoader(props: SVGProps<SVGSVGElement>) {
  const { currentTheme } = useThemePreference();
  const look = { className: `loader-path ${currentTheme}` };
  return (
    <LogoGraphic width="96" height="96" viewBox="-4 0 92 92" paths={{ path1: look, path2: look, path3: look, path4: look }} {...props} />
  );
}
