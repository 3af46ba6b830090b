import type { PopoverOrigin } from "@mui/material/Popover";
import { createContext, Suspense, use, useEffect, useMemo, useRef, useState, type ReactNode, type RefObject } from "react";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";

export type PopoverState = {
  /** Anchor element. */
  node?: RefObject<Element | null>;
  content?: ReactNode;
  anchorOrigin?: PopoverOrigin;
  /** Called when the popover is dismissed or replaced, or when its anchor is removed. */
  onCancel?: () => void;
};

type PopoverValue = { isOpen: boolean; state: PopoverState; open: (state: PopoverState) => void; close: () => void };

export const PopoverContext = createContext<PopoverValue>({ isOpen: false, state: {}, open: () => {}, close: () => {} });

/** Returns the page's single popover. Opening another one replaces it. */
export const usePopover = () => use(PopoverContext);

const noDelay = 0;
const Nothing = () => null;
const MuiPopover = lazyNamed(() => import("@mui/material/Popover"), "default", noDelay, Nothing);

const closed = { isOpen: false, state: {} as PopoverState };

export function PopoverProvider({ children }: { children: ReactNode }) {
  const [{ isOpen, state }, setPopover] = useState(closed);
  // Already contains the next state while `state` still waits for a render.
  const latest = useRef(state);
  const { open, close, dismiss } = useMemo(() => {
    function change(next: PopoverState) {
      latest.current = next;
      setPopover(next === closed.state ? closed : { isOpen: true, state: next });
    }
    function replace(previous: PopoverState, next: PopoverState) {
      change(next);
      previous.onCancel?.();
    }
    return {
      open: (next: PopoverState) => replace(latest.current, next),
      close: () => change(closed.state),
      dismiss(dismissed: PopoverState) {
        // Does not close another popover that was opened in the meantime.
        if (latest.current === dismissed) replace(dismissed, closed.state);
      },
    };
  }, []);
  const value = useMemo(() => ({ isOpen, state, open, close }), [isOpen, state, open, close]);
  const anchor = state.node?.current;
  useEffect(() => loadWhenIdle(MuiPopover.preload), []);

  // Checked after every render, because removing the anchor changes no value.
  useEffect(() => {
    if (isOpen && !anchor?.isConnected) dismiss(state);
  });
  return (
    <PopoverContext value={value}>
      {children}
      {anchor?.isConnected && (
        <Suspense>
          <MuiPopover
            open={isOpen}
            anchorEl={anchor}
            anchorOrigin={state.anchorOrigin ?? { vertical: "top", horizontal: "left" }}
            onClose={() => dismiss(state)}
          >
            {state.content}
          </MuiPopover>
        </Suspense>
      )}
    </PopoverContext>
  );
}
