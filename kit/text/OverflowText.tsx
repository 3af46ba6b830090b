import Typography, { type TypographyProps } from "@mui/material/Typography";
import type { ElementType } from "react";
import { ClampedTooltip, type ClampedTooltipProps } from "../feedback/ClampedTooltip.tsx";
import { lightTooltip } from "../feedback/lightTooltip.tsx";
import { textOf } from "./textOf.ts";

type OverflowTextProps = Omit<TypographyProps, "ref"> & {
  component?: ElementType;
  tooltipProps?: Partial<ClampedTooltipProps>;
};

/** Returns the text of a truncated line, or an empty string if it fits. */
export const hiddenText = (line: HTMLElement) => (line.scrollWidth > line.clientWidth ? line.textContent : "");

/** Single line that truncates with an ellipsis, and then shows the whole text in a tooltip. */
export function OverflowText({ children, className = "", tooltipProps, variant, component: Tag = "p", ...props }: OverflowTextProps) {
  // `textOf` separates the texts of elements by spaces, but cannot read components that have no children.
  const title = (line: HTMLElement) => hiddenText(line) && (textOf(children) || hiddenText(line));
  // Uses the lighter tooltip, because lists contain one per row.
  if (!variant && !tooltipProps)
    return (
      <Tag className={`overflow-line ${className}`} {...props} {...lightTooltip(title, props)}>
        {children}
      </Tag>
    );
  return (
    <ClampedTooltip title={title} {...tooltipProps}>
      {variant ? (
        <Typography noWrap variant={variant} component={Tag} className={`max-w-full ${className}`} {...props}>
          {children}
        </Typography>
      ) : (
        <Tag className={`overflow-line ${className}`} {...props}>
          {children}
        </Tag>
      )}
    </ClampedTooltip>
  );
}
