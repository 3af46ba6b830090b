import Typography, { type TypographyProps } from "@mui/material/Typography";
import { isValidElement, useLayoutEffect, useRef, useState, type ElementType, type ReactNode } from "react";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

/** The words in a piece of content, for where only text can stand. */
export function textOf(content: ReactNode): string {
  if (typeof content === "string") return content;
  if (Array.isArray(content)) return content.map(textOf).filter(Boolean).join(" ");
  return isValidElement<{ children?: ReactNode }>(content) ? textOf(content.props.children) : "";
}

type OverflowTextProps = Omit<TypographyProps, "ref"> & {
  component?: ElementType;
  tooltipProps?: Partial<Parameters<typeof ClampedTooltip>[0]>;
};

/** One line that ends in an ellipsis when it does not fit, and then tells the whole text in a tooltip. */
export function OverflowText({ children, className = "", tooltipProps, ...props }: OverflowTextProps) {
  const element = useRef<HTMLElement>(null);
  const [isCut, setCut] = useState(false);

  useLayoutEffect(() => {
    const line = element.current!;
    const measure = () => setCut(line.scrollWidth > line.clientWidth);
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(line);
    return () => observer.disconnect();
  }, [children]);

  return (
    <ClampedTooltip title={isCut ? textOf(children) : ""} {...tooltipProps}>
      <Typography ref={element} noWrap className={`max-w-full ${className}`} {...props}>
        {children}
      </Typography>
    </ClampedTooltip>
  );
}
