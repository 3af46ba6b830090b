import { Suspense, type ReactNode } from "react";
import { createPortal } from "react-dom";
import { useIsNavigating } from "#core/navigation/RouterRoot.tsx";

/** Loading bar, shown after a delay and animated with CSS only, to leave the main thread free. */
const LoadingBar = ({ skipsDelay = false }) => (
  <div
    role="progressbar"
    aria-label="…"
    className={`fixed inset-x-0 top-0 z-[1600] h-1 animate-[appear_.3s_.4s_backwards] overflow-hidden bg-accent-soft ${skipsDelay ? "*:[animation-delay:0s] [animation-delay:0s]" : ""}`}
  >
    <i className="block h-full w-2/5 animate-[pass_1.6s_.4s_ease-in-out_infinite_backwards] bg-accent" />
  </div>
);

/** Suspense boundary with a loading bar at the top of the window. */
export const LazyBoundary = ({ children }: { children: ReactNode }) => <Suspense fallback={<LoadingBar />}>{children}</Suspense>;

/** Loading bar during a navigation, while the previous page is still shown. */
export const RootFadeLayer = () => useIsNavigating() && createPortal(<LoadingBar skipsDelay />, document.body);
