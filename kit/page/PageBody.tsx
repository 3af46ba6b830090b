import type { ReactNode } from "react";

type PageBodyProps = {
  children?: ReactNode;
  /** Rendered first, such as a search field. */
  top?: ReactNode;
  /** Rendered last, such as pagination. */
  bottom?: ReactNode;
  /** Adds a background sheet. */
  asPaper?: boolean;
  /** Omits the background sheet even with `asPaper`. */
  transparent?: boolean;
  disablePadding?: boolean;
  fullWidth?: boolean;
  fullHeight?: boolean;
  textCenter?: boolean;
};

export function PageBody(props: PageBodyProps) {
  const { children, top, bottom, asPaper, transparent, disablePadding, fullWidth, fullHeight, textCenter } = props;
  const classes = [
    "PageBody relative z-10 flex min-h-0 flex-col",
    asPaper && !transparent ? "overflow-hidden rounded-lg border border-line bg-surface print:border-0" : "",
    disablePadding ? "" : "gap-3 p-3 lg:gap-6 lg:p-6",
    fullWidth ? "w-full" : "",
    fullHeight ? "h-full max-h-full" : "",
    textCenter ? "text-center" : "",
  ];
  return (
    <div className={classes.filter(Boolean).join(" ")}>
      {top && <div className="PageBodyTopBox flex-none print:hidden">{top}</div>}
      {children}
      {bottom && <div className="PageBodyBottomBox flex-none">{bottom}</div>}
    </div>
  );
}
