import Tooltip, { type TooltipProps } from "@mui/material/Tooltip";
import type { ReactElement, ReactNode } from "react";

type ClampedTooltipProps = Omit<TooltipProps, "title" | "children"> & {
  title?: ReactNode;
  children: ReactElement;
  /** Classes of the bubble, besides those that it always has. */
  tooltipProps?: { className?: string };
  disableLineClamp?: boolean;
};

/** The tooltip of the whole product: never longer than six lines. */
export function ClampedTooltip({ title, children, className = "", tooltipProps, disableLineClamp = false, ...props }: ClampedTooltipProps) {
  const text = title && <span className={disableLineClamp ? "block" : "line-clamp-6"}>{title}</span>;
  return (
    <Tooltip
      {...props}
      title={text || ""}
      slotProps={{ ...props.slotProps, popper: { className }, tooltip: { className: `max-w-[500px]! ${tooltipProps?.className ?? ""}` } }}
    >
      {children}
    </Tooltip>
  );
}
