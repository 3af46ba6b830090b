import { AppsRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import Popover from "@mui/material/Popover";
import { Suspense, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { TrayItem } from "#core/feature.ts";

/** The folded tools behind one button. They stay alive while the panel is closed. */
export function TrayPanel({ items }: { items: TrayItem[] }) {
  const { t } = useTranslation("layouts");
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const label = t("layouts:tray.mobile.toggleDashboard");
  return (
    <>
      <IconButton
        ref={button}
        aria-label={label}
        aria-haspopup="dialog"
        aria-controls="simple-menu"
        aria-expanded={isOpen}
        className={`size-10 ${isOpen ? "bg-press text-ink" : ""}`}
        onClick={() => setOpen(!isOpen)}
      >
        <AppsRegular fontSize={20} />
      </IconButton>
      <Popover
        id="simple-menu"
        keepMounted
        open={isOpen}
        anchorEl={() => button.current}
        // as far to the right as the margin lets it
        anchorOrigin={{ vertical: 44, horizontal: 400 }}
        marginThreshold={12}
        transformOrigin={{ vertical: "top", horizontal: "right" }}
        onClose={() => setOpen(false)}
        slotProps={{
          paper: {
            role: "dialog",
            "aria-label": label,
            className: "grid w-76 grid-cols-2 gap-1 rounded-lg border border-line-raised bg-raised p-2 shadow-float",
          },
        }}
      >
        {items.map(({ component: Tool, hiddenAfterClick }, index) => (
          <div key={index} role="presentation" className="empty:hidden" onClick={hiddenAfterClick ? () => setOpen(false) : undefined}>
            <Suspense fallback={<span className="block h-21" />}>
              <Tool />
            </Suspense>
          </div>
        ))}
      </Popover>
    </>
  );
}
