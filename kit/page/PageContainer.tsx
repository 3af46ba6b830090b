import type { ReactNode } from "react";

/** The widths that pages are limited to. */
const widths = { sm: "max-w-sm", "2lg": "max-w-2lg", "4xl": "max-w-4xl" };
export type PageWidth = keyof typeof widths;

type PageContainerProps = { children?: ReactNode; maxWidth?: PageWidth | false; disablePadding?: boolean; fullHeight?: boolean };

export function PageContainer({ children, maxWidth = false, disablePadding, fullHeight }: PageContainerProps) {
  const classes = [
    "PageContainer relative z-10 mx-auto flex w-full min-w-0 flex-col",
    maxWidth ? widths[maxWidth] : "",
    disablePadding ? "" : "p-(--frame)",
    fullHeight ? "h-full" : "",
  ];
  return <div className={classes.filter(Boolean).join(" ")}>{children}</div>;
}
