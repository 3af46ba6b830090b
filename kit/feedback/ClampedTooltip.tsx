import { Suspense, useState, type HTMLAttributes, type ReactElement, type ReactNode, type Ref } from "react";
import { textOf } from "../text/textOf.ts";
import { approachBy, Bubble, Lent, type Approach, type BubbleProps } from "./Bubble.tsx";

/** A function is asked when the tooltip is about to show. */
export type TooltipTitle = ReactNode | ((element: HTMLElement) => ReactNode);

export type ClampedTooltipProps = Omit<BubbleProps, "title" | "children"> & {
  title?: TooltipTitle;
  children: ReactElement<HTMLAttributes<HTMLElement> & { ref?: Ref<unknown> }>;
  ref?: Ref<unknown>;
};

/**
 * The tooltip of the whole product: never longer than six lines, unless it is told to be. Lists hold hundreds of them,
 * so there is none until the pointer or the focus comes near.
 */
export function ClampedTooltip({ title, children, ref, ...options }: ClampedTooltipProps) {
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
      {...approachBy(setApproach, own)}
    />
  );
  // one that its caller opens needs its element from the start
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
