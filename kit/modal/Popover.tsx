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

const MuiPopover = lazyNamed(
  () => import("@mui/material/Popover"),
  "default",
  0,
  () => null,
);

const closed = { isOpen: false, state: {} as PopoverState };

export function PopoverProvider({ children }: { children: ReactNode }) {
  const [{ isOpen, state }, setPopover] = useState(closed);
  // The requested state may not have rendered yet.
  const latest = useRef(state);
  const { open, close, dismiss } = useMemo(() => {
    function show(next: PopoverState) {
      latest.current = next;
      setPopover(next === closed.state ? closed : { isOpen: true, state: next });
    }
    function dismiss(dismissed: PopoverState, next = closed.state) {
      if (latest.current !== dismissed) return;
      show(next);
      dismissed.onCancel?.();
    }
    return { open: (next: PopoverState) => dismiss(latest.current, next), close: () => show(closed.state), dismiss };
  }, []);
  const value = useMemo(() => ({ isOpen, state, open, close }), [isOpen, state, open, close]);
  const anchor = state.node?.current;
  useEffect(() => loadWhenIdle(MuiPopover.preload), []);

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
