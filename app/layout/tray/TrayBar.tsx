import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { Suspense } from "react";
import { registry } from "#core/registry.ts";
import { normalizeTrayItems } from "#kit/page/trayItems.ts";
import { TrayPanel } from "./TrayPanel.tsx";

const items = normalizeTrayItems(registry.layout?.tray);

/** Checks whether the window is narrower than a breakpoint. */
const useIsBelow = (name: "sm" | "md" | "lg" | "xl") => useMediaQuery((theme: Theme) => theme.breakpoints.down(name));

/** Tools at the end of the top bar. On narrow windows, most of them are in a menu. */
export function TrayBar() {
  const isBelow = { sm: useIsBelow("sm"), md: useIsBelow("md"), lg: useIsBelow("lg"), xl: useIsBelow("xl") };
  const menuItems = items.filter(({ separate: minWidth }) => minWidth && isBelow[minWidth]);
  return (
    <div className="ml-auto flex items-center gap-0.5 [&>:last-child]:ml-2">
      {menuItems.length > 0 && <TrayPanel items={menuItems} />}
      {items
        .filter((item) => !menuItems.includes(item))
        .map(({ component: Tool }, index) => (
          // Reserves the space until the tool has loaded.
          <Suspense key={index} fallback={<span className="size-10 md:size-8" />}>
            <Tool />
          </Suspense>
        ))}
    </div>
  );
}
