import LinearProgress from "@mui/material/LinearProgress";
import { Suspense, type ReactNode } from "react";
import { useIsPageComing } from "#core/navigation/RouterRoot.tsx";

const LoadingBar = ({ className = "" }) => <LinearProgress aria-label="…" className={`fixed! inset-x-0 top-0 z-[1600] ${className}`} />;

/** While code or texts below it are still arriving, a bar runs across the top of the window. */
export const LazyBoundary = ({ children }: { children: ReactNode }) => <Suspense fallback={<LoadingBar />}>{children}</Suspense>;

/** Runs the same bar over a page that still stands while the next one is arriving. Pages that come at once do not flash it. */
export const PageComingBar = () =>
  useIsPageComing() && <LoadingBar className="transition-opacity delay-100 duration-75 starting:opacity-0" />;
