import { Suspense, useState, type HTMLAttributes, type ReactElement, type ReactNode, type Ref } from "react";
import { textOf } from "../text/textOf.ts";
import { tooltipTriggers, BaseTooltip, TooltipAnchor, type TooltipTrigger, type BaseTooltipProps } from "./BaseTooltip.tsx";

/** Functions are called when the tooltip opens. */
export type TooltipTitle = ReactNode | ((element: HTMLElement) => ReactNode);

export type ClampedTooltipProps = Omit<BaseTooltipProps, "title" | "children"> & {
  title?: TooltipTitle;
  children: ReactElement<HTMLAttributes<HTMLElement> & { ref?: Ref<unknown> }>;
  ref?: Ref<unknown>;
};

/** Default tooltip with at most six lines. Loads on hover or focus, because lists contain hundreds of them. */
export function ClampedTooltip({ title, children, ref, ...options }: ClampedTooltipProps) {
  const [trigger, setTrigger] = useState<TooltipTrigger>();
  const { type: Child, props: childProps } = children;
  // The tooltip is the name of elements without text, such as icons. Elements with text keep their name, and the tooltip describes them.
  const label = typeof title === "string" && title && !textOf(children) ? title : undefined;
  const child = (
    <Child
      aria-label={label}
      role={label && Child === "span" ? "img" : undefined}
      {...childProps}
      ref={ref ?? childProps.ref}
      {...tooltipTriggers(setTrigger, childProps)}
    />
  );
  // Controlled tooltips need their element from the start.
  if (options.open !== undefined)
    return (
      <Suspense fallback={child}>
        <BaseTooltip {...options} title={title as ReactNode}>
          {child}
        </BaseTooltip>
      </Suspense>
    );
  return (
    <>
      {child}
      <Suspense>
        {trigger && (
          <BaseTooltip {...options} title={typeof title === "function" ? title(trigger.element) : title}>
            <TooltipAnchor {...trigger} onRemoved={() => setTrigger(undefined)} />
          </BaseTooltip>
        )}
      </Suspense>
    </>
  );
}
