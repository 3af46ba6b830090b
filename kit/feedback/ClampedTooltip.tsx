import { Suspense, useState, type HTMLAttributes, type ReactElement, type ReactNode, type Ref } from "react";
import { textOf } from "../text/textOf.ts";
import { approachBy, Bubble, Lent, type Approach, type BubbleProps } from "./Bubble.tsx";

/** Functions are called when the tooltip opens. */
export type TooltipTitle = ReactNode | ((element: HTMLElement) => ReactNode);

export type ClampedTooltipProps = Omit<BubbleProps, "title" | "children"> & {
  title?: TooltipTitle;
  children: ReactElement<HTMLAttributes<HTMLElement> & { ref?: Ref<unknown> }>;
  ref?: Ref<unknown>;
};

/** Default tooltip with at most six lines. Loads on hover or focus, because lists contain hundreds of them. */
export function ClampedTooltip({ title, children, ref, ...options }: ClampedTooltipProps) {
  const [approach, setApproach] = useState<Approach>();
  const { type: Child, props: own } = children;
  // Labels elements without text, such as icons. Others keep their name and are only described.
  const label = typeof title === "string" && title && !textOf(children) ? title : undefined;
  const child = (
    <Child
      aria-label={label}
      role={label && Child === "span" ? "img" : undefined}
      {...own}
      ref={ref ?? own.ref}
      {...approachBy(setApproach, own)}
    />
  );
  // Controlled tooltips need their element from the start.
  if (options.open !== undefined)
    return (
      <Suspense fallback={child}>
        <Bubble {...options} title={title as ReactNode}>
          {child}
        </Bubble>
      </Suspense>
    );
  return (
    <>
      {child}
      <Suspense>
        {approach && (
          <Bubble {...options} title={typeof title === "function" ? title(approach.element) : title}>
            <Lent {...approach} onLost={() => setApproach(undefined)} />
          </Bubble>
        )}
      </Suspense>
    </>
  );
}
