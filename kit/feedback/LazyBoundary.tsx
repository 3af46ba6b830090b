import LinearProgress from "@mui/material/LinearProgress";
import { Suspense, type ReactNode } from "react";

/** While code or texts below it are still arriving, a bar runs across the top of the window. */
export const LazyBoundary = ({ children }: { children: ReactNode }) => (
  <Suspense fallback={<LinearProgress aria-label="…" className="fixed! inset-x-0 top-0 z-[1600]" />}>{children}</Suspense>
);
