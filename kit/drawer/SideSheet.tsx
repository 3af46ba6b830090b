/*
 * Renders a modal drawer that is open for as long as it is mounted. There is no `open` prop, so
 * the caller has to unmount the sheet in `close`. The backdrop, the Escape key and the header
 * button lead to that same callback, which is also handed to `useCloseOnBack`.
 */
import { DismissRegular } from "@fluentui/react-icons";
import Drawer from "@mui/material/Drawer";
import { useId, type ReactNode } from "react";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { useCloseOnBack } from "../page/useCloseOnBack.ts";

type SideSheetProps = {
  icon: ReactNode;
  title: ReactNode;
  /**
   * Rendered with the status role, so screen readers can announce a text that changes while the
   * sheet is open.
   */
  subtitle?: ReactNode;
  closeLabel: string;
  close: () => void;
  /**
   * Placed directly in the flex column between header and footer, without a scrolling wrapper of
   * its own.
   */
  children: ReactNode;
  footer?: ReactNode;
};

/** Full-height sheet at the right edge, opened by tools of the top bar. Full-screen on phones. */
export function SideSheet({ icon, title, subtitle, closeLabel, close, children, footer }: SideSheetProps) {
  // Ties the dialog's accessible name to the heading, and stays unique if several sheets are
  // mounted.
  const titleId = useId();
  useCloseOnBack(/* isOpen */ true, close);
  return (
    <Drawer
      open
      anchor="right"
      onClose={close}
      slotProps={{
        backdrop: { invisible: true },
        paper: {
          role: "dialog",
          "aria-labelledby": titleId,
          className:
            "top-2 right-2 bottom-2 flex h-auto w-96 flex-col rounded-lg border border-line-raised bg-raised shadow-float max-[500px]:inset-0 max-[500px]:w-full max-[500px]:rounded-none max-[500px]:border-0",
        },
      }}
    >
      <header className="flex h-15 flex-none items-center gap-3 border-b border-line-raised pr-2.5 pl-5 text-muted">
        {icon}
        <div className="min-w-0 flex-1">
          <h2 id={titleId} className="text-[14px]/5 font-semibold text-ink">
            {title}
          </h2>
          {subtitle && (
            <p role="status" className="text-xs">
              {subtitle}
            </p>
          )}
        </div>
        <TooltipIconButton title={closeLabel} onClick={close}>
          <DismissRegular fontSize={20} />
        </TooltipIconButton>
      </header>
      {children}
      {footer && <footer className="flex-none border-t border-line-raised px-4 py-3">{footer}</footer>}
    </Drawer>
  );
}
