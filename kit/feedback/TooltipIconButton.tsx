import IconButton, { type IconButtonProps } from "@mui/material/IconButton";
import type { MouseEventHandler, ReactNode } from "react";
import { ClampedTooltip, type ClampedTooltipProps } from "./ClampedTooltip.tsx";

type TooltipIconButtonProps = {
  /** Names the button too. */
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
    // the button has its name, also where a box around it carries the tooltip
    <ClampedTooltip title={() => title} {...tooltipProps}>
      {/* a disabled button tells nobody that the pointer is over it */}
      {buttonProps?.disabled ? <span className="inline-flex">{button}</span> : button}
    </ClampedTooltip>
  );
}
