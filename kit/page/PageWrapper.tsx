import type { ReactNode } from "react";

type PageWrapperProps = {
  children?: ReactNode;
  id?: string;
  disablePadding?: boolean;
  disableBackgroundLine?: boolean;
  /** As high as the window. In low windows the page grows with its content, unless set to "fixed". */
  fullHeight?: boolean | "fixed";
  fullWidth?: boolean;
  /** Makes the content scrollable. */
  isOverflow?: boolean;
  maxPageHeight?: string | number;
  className?: string;
};

/** Outer row of every page: an optional drawer and the page's column, above a coloured band. */
export function PageWrapper(props: PageWrapperProps) {
  const { children, id, disablePadding, disableBackgroundLine, fullHeight, fullWidth, isOverflow, maxPageHeight, className = "" } = props;
  const classes = [
    "PageWrapper relative flex min-h-0 max-w-full min-w-0 grow justify-center",
    // The padding belongs to the page's column, so that a drawer extends to the edges.
    disablePadding ? "[--frame:0px]" : "[--frame:12px] lg:[--frame:24px]",
    fullHeight ? "h-full" : "",
    fullHeight === "fixed" ? "low:h-120" : "",
    fullWidth ? "w-full" : "",
    isOverflow ? "overflow-auto" : "",
    className,
  ];
  return (
    <div id={id} className={classes.filter(Boolean).join(" ")} style={{ maxHeight: maxPageHeight }}>
      {!disableBackgroundLine && <div aria-hidden className="absolute inset-x-0 top-0 z-0 h-52 bg-(--band)" />}
      {children}
    </div>
  );
}
