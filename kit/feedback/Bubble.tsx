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
  /** Classes of the bubble, besides those that it always has. */
  tooltipProps?: { className?: string };
  disableLineClamp?: boolean;
  slotProps?: { popper?: object; transition?: object };
};

/** What a tooltip looks like: never longer than six lines, unless it is told to be. */
export const Bubble = ({ title, className, tooltipProps, disableLineClamp, slotProps, ...options }: BubbleProps) => (
  <Tooltip
    describeChild
    // it lies over what may be pressed next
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

/** The elements on which a finger rests. */
const touched = new WeakSet<Element>();

/** A menu or a dialog that closes gives the focus back to its button: what that is for was known to whoever pressed it. */
function isGivenBack({ currentTarget, relatedTarget }: Pick<globalThis.FocusEvent, "currentTarget" | "relatedTarget">) {
  const above = relatedTarget instanceof Element && relatedTarget.closest("[role=menu], [role=dialog]");
  return !!above && !above.contains(currentTarget as Element);
}

/** Tells when the pointer or the focus comes near an element, which may listen for the same itself. */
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

/** Lends the control an element that is drawn elsewhere, and replays the event by which it was approached. */
export function Lent({ element, event, onLost, ref, onFocus, ...others }: LentProps) {
  const props = { ...others, onFocus: onFocus && ((focus: globalThis.FocusEvent) => isGivenBack(focus) || onFocus(focus)) };
  useImperativeHandle(ref, () => element, [element]);
  useLayoutEffect(() => {
    const given = Object.entries<unknown>(props).filter(([, value]) => value);
    for (const [name, value] of given)
      if (typeof value === "function") element.addEventListener(eventOf(name), value as EventListener);
      else element.setAttribute(name, String(value));
    // a button that is being disabled is drawn anew
    if (!element.isConnected) onLost();
    return () => {
      for (const [name, value] of given)
        if (typeof value === "function") element.removeEventListener(eventOf(name), value as EventListener);
        else element.removeAttribute(name);
    };
  });
  useEffect(() => {
    // a tap may be over before the control is there: it asks for nothing
    if (event !== "touchstart" || touched.has(element)) element.dispatchEvent(new Event(event));
  }, [element, event]);
  return null;
}

/** "onMouseOver" hears "mouseover". */
const eventOf = (name: string) => name.slice("on".length).toLowerCase();
