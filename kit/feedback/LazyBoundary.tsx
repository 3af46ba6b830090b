import { Suspense, type ReactNode } from "react";
import { createPortal } from "react-dom";
import { useIsNavigating } from "#core/navigation/RouterRoot.tsx";

/** Appears only when something takes long, and moves without the page's help: each frame it cost would delay the page. */
const LoadingBar = ({ isLate = false }) => (
  <div
    role="progressbar"
    aria-label="…"
    className={`fixed inset-x-0 top-0 z-[1600] h-1 animate-[appear_.3s_.4s_backwards] overflow-hidden bg-accent-soft ${isLate ? "*:[animation-delay:0s] [animation-delay:0s]" : ""}`}
  >
    <i className="block h-full w-2/5 animate-[pass_1.6s_.4s_ease-in-out_infinite_backwards] bg-accent" />
  </div>
);

/** While code or texts below it are still arriving, a bar runs across the top of the window. */
export const LazyBoundary = ({ children }: { children: ReactNode }) => <Suspense fallback={<LoadingBar />}>{children}</Suspense>;

/** The same bar over a page that still stands while the next one is arriving. */
export const RootFadeLayer = () => useIsNavigating() && createPortal(<LoadingBar isLate />, document.body);
