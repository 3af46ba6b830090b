/*
 * Centres a page's column and limits its width. The padding and the widths both use `--frame`,
 * which `PageWrapper` sets, so the container belongs inside one.
 */
import type { ReactNode } from "react";

/** Maximum widths of the content, without padding. */
const widths = {
  wall: "max-w-[calc(720px+2*var(--frame))]",
  sm: "max-w-[calc(var(--container-sm)+2*var(--frame))]",
  public: "max-w-[calc(800px+2*var(--frame))]",
  "2lg": "max-w-[calc(var(--container-2lg)+2*var(--frame))]",
  "4xl": "max-w-[calc(var(--container-4xl)+2*var(--frame))]",
};
export type PageWidth = keyof typeof widths;

type PageContainerProps = { children?: ReactNode; maxWidth?: PageWidth | false; disablePadding?: boolean; fullHeight?: boolean };

/**
 * With `maxWidth="public"` and a frame of 24 px, the box is at most 800 + 2 × 24 = 848 px wide,
 * which leaves 800 px for the content.
 */
export function PageContainer({ children, maxWidth = false, disablePadding, fullHeight }: PageContainerProps) {
  const classes = [
    "PageContainer relative z-10 mx-auto flex w-full min-w-0 flex-col",
    maxWidth ? widths[maxWidth] : "",
    disablePadding ? "" : "p-(--frame)",
    fullHeight ? "h-full" : "",
  ];
  return <div className={classes.filter(Boolean).join(" ")}>{children}</div>;
}
