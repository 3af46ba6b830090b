import type { TooltipProps } from "@mui/material/Tooltip";
import {
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  type FocusEvent,
  type HTMLAttributes,
  type PointerEvent,
  type ReactElement,
  type ReactNode,
  type Ref,
} from "react";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";

const Tooltip = lazyNamed(
  () => import("@mui/material/Tooltip"),
  "default",
  0,
  ({ children }: { children: ReactElement }) => children,
);
loadWhenIdle(Tooltip.preload);

export type BubbleProps = Omit<TooltipProps, "title" | "slotProps"> & {
  title?: ReactNode;
  /** Additional classes. */
  tooltipProps?: { className?: string };
  disableLineClamp?: boolean;
  slotProps?: { popper?: object; transition?: object };
};

/** Tooltip with at most six lines unless `disableLineClamp` is set. */
export const Bubble = ({ title, className, tooltipProps, disableLineClamp, slotProps, ...options }: BubbleProps) => (
  <Tooltip
    describeChild
    // Tooltips may cover other controls.
    disableInteractive
    {...options}
    title={title ? <span className={disableLineClamp ? "block" : "line-clamp-6"}>{title}</span> : ""}
    slotProps={{
      ...slotProps,
      popper: { ...slotProps?.popper, className },
      tooltip: { className: `max-w-[500px] font-medium ${tooltipProps?.className ?? ""}` },
    }}
  />
);

export type Approach = { element: HTMLElement; event: "mouseover" | "focus" | "touchstart" };

/** Elements that are being touched. */
const touched = new WeakSet<Element>();

/** Checks whether a closing menu or dialog returns the focus. No tooltip is needed then. */
function isGivenBack({ currentTarget, relatedTarget }: Pick<globalThis.FocusEvent, "currentTarget" | "relatedTarget">) {
  const above = relatedTarget instanceof Element && relatedTarget.closest("[role=menu], [role=dialog]");
  return !!above && !above.contains(currentTarget as Element);
}

/** Returns event handlers that report when the pointer or focus reaches an element, combined with its own handlers. */
export const approachBy = (tell: (approach: Approach) => void, own: HTMLAttributes<HTMLElement> = {}) => ({
  onPointerEnter(event: PointerEvent<HTMLElement>) {
    own.onPointerEnter?.(event);
    const isTouch = event.pointerType === "touch";
    if (isTouch) touched.add(event.currentTarget);
    tell({ element: event.currentTarget, event: isTouch ? "touchstart" : "mouseover" });
  },
  onPointerLeave(event: PointerEvent<HTMLElement>) {
    own.onPointerLeave?.(event);
    touched.delete(event.currentTarget);
  },
  onFocus(event: FocusEvent<HTMLElement>) {
    own.onFocus?.(event);
    if (!isGivenBack(event)) tell({ element: event.currentTarget, event: "focus" });
  },
});

type LentProps = Approach & { onLost: () => void; ref?: Ref<HTMLElement>; onFocus?: (event: globalThis.FocusEvent) => void };

/** Attaches MUI's tooltip to an element that is rendered elsewhere, and replays the event that triggered it. */
export function Lent({ element, event, onLost, ref, onFocus, ...others }: LentProps) {
  const props = { ...others, onFocus: onFocus && ((focus: globalThis.FocusEvent) => isGivenBack(focus) || onFocus(focus)) };
  useImperativeHandle(ref, () => element, [element]);
  useLayoutEffect(() => {
    const given = Object.entries<unknown>(props).filter(([, value]) => value);
    for (const [name, value] of given)
      if (typeof value === "function") element.addEventListener(eventOf(name), value as EventListener);
      else element.setAttribute(name, String(value));
    // React replaces buttons when they become disabled.
    if (!element.isConnected) onLost();
    return () => {
      for (const [name, value] of given)
        if (typeof value === "function") element.removeEventListener(eventOf(name), value as EventListener);
        else element.removeAttribute(name);
    };
  });
  useEffect(() => {
    // Ignores taps that end before the tooltip is loaded.
    if (event !== "touchstart" || touched.has(element)) element.dispatchEvent(new Event(event));
  }, [element, event]);
  return null;
}

/** Converts "onMouseOver" to "mouseover". */
const eventOf = (name: string) => name.slice("on".length).toLowerCase();
