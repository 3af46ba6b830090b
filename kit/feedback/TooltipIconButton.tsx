import IconButton, { type IconButtonProps } from "@mui/material/IconButton";
import type { MouseEventHandler, ReactNode } from "react";
import { ClampedTooltip, type ClampedTooltipProps } from "./ClampedTooltip.tsx";

type TooltipIconButtonProps = {
  /** Tooltip and accessible name. */
  title?: ReactNode;
  onClick?: MouseEventHandler<HTMLButtonElement>;
  buttonProps?: IconButtonProps;
  tooltipProps?: Partial<ClampedTooltipProps>;
  children?: ReactNode;
};

export function TooltipIconButton({ title, onClick, buttonProps, tooltipProps, children }: TooltipIconButtonProps) {
  const button = (
    <IconButton aria-label={typeof title === "string" ? title : undefined} onClick={onClick} {...buttonProps}>
      {children}
    </IconButton>
  );
  return (
    // Passed as a function, so that `ClampedTooltip` does not add the text as a second accessible name.
    <ClampedTooltip title={() => title} {...tooltipProps}>
      {/* Disabled buttons fire no pointer events, so a wrapper carries the tooltip. */}
      {buttonProps?.disabled ? <span className="inline-flex">{button}</span> : button}
    </ClampedTooltip>
  );
}
