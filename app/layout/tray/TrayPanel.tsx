/*
 * Keeps the open state of the narrow-window tool menu and connects its button with the lazily
 * loaded popover. The popover is rendered even while closed, so its code is requested on the first
 * render. The tools' badges appear on the button only while the menu is closed.
 */
import { AppsRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { Suspense, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { TrayItem } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";

const TrayTools = lazyNamed(() => import("./TrayTools.tsx"), "TrayTools");

/** Button with the menu of tools on narrow windows. */
export function TrayPanel({ items }: { items: TrayItem[] }) {
  const { t } = useTranslation("layouts");
  // Handed to the popover as a function, because the element does not exist yet during the first
  // render.
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  // Names both the button and the dialog for screen readers.
  const label = t("layouts:tray.mobile.toggleDashboard");
  return (
    <>
      <IconButton
        ref={button}
        aria-label={label}
        aria-haspopup="dialog"
        aria-controls="simple-menu"
        aria-expanded={isOpen}
        aria-describedby="tray-badges"
        className={`relative size-10 ${isOpen ? "bg-press text-ink" : ""}`}
        onClick={() => setOpen(!isOpen)}
      >
        <AppsRegular fontSize={20} />
        <span id="tray-badges">
          {!isOpen &&
            items.map(
              ({ badge: Badge }, index) =>
                Badge && (
                  <Suspense key={index}>
                    <Badge />
                  </Suspense>
                ),
            )}
        </span>
      </IconButton>
      <Suspense>
        <TrayTools items={items} isOpen={isOpen} anchor={() => button.current} label={label} onClose={() => setOpen(false)} />
      </Suspense>
    </>
  );
}
