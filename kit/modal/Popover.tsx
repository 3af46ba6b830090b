import type { PopoverOrigin } from "@mui/material/Popover";
import { createContext, Suspense, use, useEffect, useMemo, useState, type ReactNode, type RefObject } from "react";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";

export type PopoverState = {
  /** Holds the element to which the popover is attached. */
  node?: RefObject<Element | null>;
  content?: ReactNode;
  anchorOrigin?: PopoverOrigin;
  /** Called when the user dismisses the popover, and when there is nothing left to which it could be attached. */
  onCancel?: () => void;
};

type PopoverValue = { isOpen: boolean; state: PopoverState; open: (state: PopoverState) => void; close: () => void };

export const PopoverContext = createContext<PopoverValue>({ isOpen: false, state: {}, open: () => {}, close: () => {} });

/** The page's one popover: opening a second replaces the first. */
export const usePopover = () => use(PopoverContext);

const load = () => import("@mui/material/Popover");
const Window = lazyNamed(load, "default", 0, () => null);

const closed = { isOpen: false, state: {} as PopoverState };

export function PopoverProvider({ children }: { children: ReactNode }) {
  const [{ isOpen, state }, setPopover] = useState(closed);
  const value = useMemo(
    () => ({ isOpen, state, open: (next: PopoverState) => setPopover({ isOpen: true, state: next }), close: () => setPopover(closed) }),
    [isOpen, state],
  );
  const anchor = state.node?.current;
  useEffect(() => loadWhenIdle(load), []);

  function dismiss() {
    state.onCancel?.();
    setPopover(closed);
  }
  useEffect(() => {
    if (isOpen && !anchor?.isConnected) dismiss();
  });
  return (
    <PopoverContext value={value}>
      {children}
      {anchor?.isConnected && (
        <Suspense>
          <Window
            open={isOpen}
            anchorEl={anchor}
            anchorOrigin={state.anchorOrigin ?? { vertical: "top", horizontal: "left" }}
            onClose={dismiss}
          >
            {state.content}
          </Window>
        </Suspense>
      )}
    </PopoverContext>
  );
}
