import type { TooltipProps } from "@mui/material/Tooltip";
import {
  Suspense,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useState,
  type FocusEvent,
  type HTMLAttributes,
  type PointerEvent,
  type ReactElement,
  type ReactNode,
  type Ref,
} from "react";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { textOf } from "../text/textOf.ts";

export type ClampedTooltipProps = Omit<TooltipProps, "title" | "children" | "slotProps"> & {
  /** A function is asked when the tooltip is about to show. */
  title?: ReactNode | ((element: HTMLElement) => ReactNode);
  children: ReactElement<HTMLAttributes<HTMLElement> & { ref?: Ref<unknown> }>;
  /** Classes of the bubble, besides those that it always has. */
  tooltipProps?: { className?: string };
  disableLineClamp?: boolean;
  slotProps?: { popper?: object; transition?: object };
  ref?: Ref<unknown>;
};

const load = () => import("@mui/material/Tooltip");
const Tooltip = lazyNamed(load, "default", 0, ({ children }: { children: ReactElement }) => children);
loadWhenIdle(load);

type Approach = { element: HTMLElement; event: "mouseover" | "focus" | "touchstart" };

/**
 * The tooltip of the whole product: never longer than six lines, unless it is told to be. Lists hold hundreds of them,
 * so there is none until the pointer or the focus comes near.
 */
export function ClampedTooltip({
  title,
  children,
  className,
  tooltipProps,
  disableLineClamp,
  slotProps,
  ref,
  ...options
}: ClampedTooltipProps) {
  const [approach, setApproach] = useState<Approach>();
  const { type: Child, props: own } = children;
  // an icon alone is named by its tooltip; words keep their own name and are only described
  const label = typeof title === "string" && title && !textOf(children) ? title : undefined;
  const child = (
    <Child
      aria-label={label}
      role={label && Child === "span" ? "img" : undefined}
      {...own}
      ref={ref ?? own.ref}
      onPointerEnter={(event: PointerEvent<HTMLElement>) => {
        own.onPointerEnter?.(event);
        setApproach({ element: event.currentTarget, event: event.pointerType === "touch" ? "touchstart" : "mouseover" });
      }}
      onFocus={(event: FocusEvent<HTMLElement>) => {
        own.onFocus?.(event);
        setApproach({ element: event.currentTarget, event: "focus" });
      }}
    />
  );

  const draw = (element: ReactElement, content: ReactNode) => (
    <Tooltip
      describeChild
      {...options}
      title={content ? <span className={disableLineClamp ? "block" : "line-clamp-6"}>{content}</span> : ""}
      slotProps={{
        ...slotProps,
        popper: { ...slotProps?.popper, className },
        tooltip: { className: `max-w-[500px] font-medium ${tooltipProps?.className ?? ""}` },
      }}
    >
      {element}
    </Tooltip>
  );
  // one that its caller opens needs its element from the start
  if (options.open !== undefined) return <Suspense fallback={child}>{draw(child, title as ReactNode)}</Suspense>;
  return (
    <>
      {child}
      <Suspense>
        {approach &&
          draw(<Lent {...approach} onLost={() => setApproach(undefined)} />, typeof title === "function" ? title(approach.element) : title)}
      </Suspense>
    </>
  );
}

type LentProps = Approach & { onLost: () => void; ref?: Ref<HTMLElement> };

/** Lends the control an element that is drawn elsewhere, and replays the event by which it was approached. */
function Lent({ element, event, onLost, ref, ...props }: LentProps) {
  useImperativeHandle(ref, () => element, [element]);
  useLayoutEffect(() => {
    // a button that is being disabled is drawn anew
    if (!element.isConnected) return onLost();
    const given = Object.entries<unknown>(props).filter(([, value]) => value);
    for (const [name, value] of given)
      if (typeof value === "function") element.addEventListener(eventOf(name), value as EventListener);
      else element.setAttribute(name, String(value));
    return () => {
      for (const [name, value] of given)
        if (typeof value === "function") element.removeEventListener(eventOf(name), value as EventListener);
        else element.removeAttribute(name);
    };
  });
  useEffect(() => void element.dispatchEvent(new Event(event)), [element]);
  return null;
}

/** "onMouseOver" hears "mouseover". */
const eventOf = (name: string) => name.slice("on".length).toLowerCase();
