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

// If the tooltip fails to load, its element is rendered without it.
const Tooltip = lazyNamed(
  () => import("@mui/material/Tooltip"),
  "default",
  undefined,
  ({ children }: { children: ReactElement }) => children,
);
loadWhenIdle(Tooltip.preload);

export type BaseTooltipProps = Omit<TooltipProps, "title" | "slotProps"> & {
  title?: ReactNode;
  /** Additional classes. */
  tooltipProps?: { className?: string };
  disableLineClamp?: boolean;
  slotProps?: { popper?: object; transition?: object };
};

/** Tooltip with at most six lines unless `disableLineClamp` is set. */
export const BaseTooltip = ({ title, className, tooltipProps, disableLineClamp, slotProps, ...options }: BaseTooltipProps) => (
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

export type TooltipTrigger = { element: HTMLElement; event: "mouseover" | "focus" | "touchstart" };

/** Elements that are being touched. */
const touched = new WeakSet<Element>();

/** Checks whether a closing menu or dialog returns the focus. No tooltip is needed then. */
function isFocusReturned({ currentTarget, relatedTarget }: Pick<globalThis.FocusEvent, "currentTarget" | "relatedTarget">) {
  const overlay = relatedTarget instanceof Element && relatedTarget.closest("[role=menu], [role=dialog]");
  return !!overlay && !overlay.contains(currentTarget as Element);
}

/** Returns event handlers that report when the pointer or focus reaches an element, combined with its own handlers. */
export const tooltipTriggers = (onTrigger: (trigger: TooltipTrigger) => void, handlers: HTMLAttributes<HTMLElement> = {}) => ({
  onPointerEnter(event: PointerEvent<HTMLElement>) {
    handlers.onPointerEnter?.(event);
    const isTouch = event.pointerType === "touch";
    if (isTouch) touched.add(event.currentTarget);
    onTrigger({ element: event.currentTarget, event: isTouch ? "touchstart" : "mouseover" });
  },
  onPointerLeave(event: PointerEvent<HTMLElement>) {
    handlers.onPointerLeave?.(event);
    touched.delete(event.currentTarget);
  },
  onFocus(event: FocusEvent<HTMLElement>) {
    handlers.onFocus?.(event);
    if (!isFocusReturned(event)) onTrigger({ element: event.currentTarget, event: "focus" });
  },
});

type TooltipAnchorProps = TooltipTrigger & {
  onRemoved: () => void;
  ref?: Ref<HTMLElement>;
  onFocus?: (event: globalThis.FocusEvent) => void;
};

/** Attaches MUI's tooltip to an element that is rendered elsewhere, and replays the event that triggered it. */
export function TooltipAnchor({ element, event, onRemoved, ref, onFocus, ...muiProps }: TooltipAnchorProps) {
  function handleFocus(focus: globalThis.FocusEvent) {
    if (!isFocusReturned(focus)) onFocus?.(focus);
  }
  const props = { ...muiProps, onFocus: onFocus && handleFocus };
  useImperativeHandle(ref, () => element, [element]);
  useLayoutEffect(() => {
    const definedProps = Object.entries<unknown>(props).filter(([, value]) => value);
    for (const [name, value] of definedProps)
      if (typeof value === "function") element.addEventListener(eventOf(name), value as EventListener);
      else element.setAttribute(name, String(value));
    // The element may have been replaced meanwhile, for example a button that became disabled.
    if (!element.isConnected) onRemoved();
    return () => {
      for (const [name, value] of definedProps)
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
