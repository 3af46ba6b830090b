import Tooltip, { type TooltipProps } from "@mui/material/Tooltip";
import type { ReactElement, ReactNode, Ref } from "react";
import { textOf } from "../text/textOf.ts";

export type ClampedTooltipProps = Omit<TooltipProps, "title" | "children" | "slotProps"> & {
  title?: ReactNode;
  children: ReactElement;
  /** Classes of the bubble, besides those that it always has. */
  tooltipProps?: { className?: string };
  disableLineClamp?: boolean;
  slotProps?: { popper?: object; transition?: object };
  ref?: Ref<unknown>;
};

/** The tooltip of the whole product: never longer than six lines, unless it is told to be. */
export function ClampedTooltip(props: ClampedTooltipProps) {
  const { title, children, className = "", tooltipProps, disableLineClamp = false, slotProps, ...rest } = props;
  // an icon alone is named by its tooltip; words keep their own name and are only described
  const label = typeof title === "string" && title && !textOf(children) ? title : undefined;
  return (
    <Tooltip
      describeChild
      aria-label={label}
      role={label && children.type === "span" ? "img" : undefined}
      {...rest}
      title={title ? <span className={disableLineClamp ? "block" : "line-clamp-6"}>{title}</span> : ""}
      slotProps={{
        ...slotProps,
        popper: { ...slotProps?.popper, className },
        tooltip: { className: `max-w-[500px] font-medium ${tooltipProps?.className ?? ""}` },
      }}
    >
      {children}
    </Tooltip>
  );
}
