import Typography, { type TypographyProps } from "@mui/material/Typography";
import { useRef, useState, type ElementType } from "react";
import { ClampedTooltip, type ClampedTooltipProps } from "../feedback/ClampedTooltip.tsx";
import { textOf } from "./textOf.ts";

export { textOf };

type OverflowTextProps = Omit<TypographyProps, "ref"> & {
  component?: ElementType;
  tooltipProps?: Partial<ClampedTooltipProps>;
};

/** One line that ends in an ellipsis when it does not fit, and then tells the whole text in a tooltip. */
export function OverflowText({ children, className = "", tooltipProps, ...props }: OverflowTextProps) {
  const element = useRef<HTMLElement>(null);
  const [hidden, setHidden] = useState("");

  // Lists hold hundreds of these. Only the one under the pointer needs to know whether it is cut.
  function measure() {
    const { scrollWidth, clientWidth, textContent } = element.current!;
    setHidden(scrollWidth > clientWidth ? textOf(children) || textContent : "");
  }
  return (
    <ClampedTooltip title={hidden} {...tooltipProps}>
      <Typography ref={element} noWrap onPointerEnter={measure} className={`max-w-full ${className}`} {...props}>
        {children}
      </Typography>
    </ClampedTooltip>
  );
}
