import type { SVGProps } from "react";
import { useThemePreference } from "#core/state/useThemePreference.ts";
import { LogoGraphic } from "./LogoGraphic.tsx";

/** Animated logo as loading indicator. The host page shows the same one until the client starts, and defines its styles. */
export function LogoLoader(props: SVGProps<SVGSVGElement>) {
  const { currentTheme } = useThemePreference();
  const pathProps = { className: `loader-path ${currentTheme}` };
  return (
    <LogoGraphic
      width="96"
      height="96"
      viewBox="-4 0 92 92"
      paths={{ path1: pathProps, path2: pathProps, path3: pathProps, path4: pathProps }}
      {...props}
    />
  );
}
