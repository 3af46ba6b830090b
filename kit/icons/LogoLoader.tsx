import type { SVGProps } from "react";
import { useThemePreference } from "#core/state/useThemePreference.ts";
import { logoFrame, logoStrokes } from "./LogoGraphic.tsx";

/** The mark while something is awaited: the same that the host page shows until the client runs, and in its styles. */
export function LogoLoader(props: SVGProps<SVGSVGElement>) {
  const { currentTheme } = useThemePreference();
  return (
    <svg {...logoFrame} width="96" height="96" viewBox="-4 0 92 92" {...props}>
      {logoStrokes.map((stroke) => (
        <path key={stroke} d={stroke} className={`loader-path ${currentTheme}`} />
      ))}
    </svg>
  );
}
