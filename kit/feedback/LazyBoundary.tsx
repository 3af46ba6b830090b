import LinearProgress from "@mui/material/LinearProgress";
import { Suspense, type ReactNode } from "react";
import { createPortal } from "react-dom";
import { useIsPageComing } from "#core/navigation/RouterRoot.tsx";

const LoadingBar = ({ className = "" }) => <LinearProgress aria-label="…" className={`fixed! inset-x-0 top-0 z-[1600] ${className}`} />;

/** While code or texts below it are still arriving, a bar runs across the top of the window. */
export const LazyBoundary = ({ children }: { children: ReactNode }) => <Suspense fallback={<LoadingBar />}>{children}</Suspense>;

/** Over a page that still stands while the next one is arriving, the same bar fades in. Pages that come at once do not flash it. */
export const RootFadeLayer = () =>
  useIsPageComing() && createPortal(<LoadingBar className="transition-opacity duration-600 ease-out starting:opacity-0" />, document.body);
