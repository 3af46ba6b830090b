import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { use, useEffect, useRef, type ReactNode } from "react";
import { useLocation } from "react-router";
import { AllowScrollContext } from "#core/layout/AllowScroll.tsx";
import { layoutsSlice } from "#core/layout/layoutSlice.ts";
import { isScrollRestored } from "#core/navigation/restoreScroll.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { BuildInfo } from "./BuildInfo.tsx";

/** Checks whether an element is scrolled to the last 5 % of its range. */
const isAtBottom = ({ scrollTop, scrollHeight, clientHeight }: Element) => scrollTop / (scrollHeight - clientHeight) >= 0.95;

const scrollOptions = () => ({ behavior: matchMedia("(prefers-reduced-motion: reduce)").matches ? "auto" : "smooth" }) as const;

/** Scrollable area of the page. */
export function ContentBox({ children }: { children: ReactNode }) {
  const box = useRef<HTMLDivElement>(null);
  const { pathname } = useLocation();
  const { allowScroll } = use(AllowScrollContext);
  const dispatch = useAppDispatch();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));

  // Whether something was scrolled on the current page. Set by the event, because reading the scroll position would force a layout.
  const isScrolled = useRef(false);
  useEffect(() => {
    const markScrolled = () => void (isScrolled.current = true);
    addEventListener("scroll", markScrolled, { capture: true, passive: true });
    return () => removeEventListener("scroll", markScrolled, { capture: true });
  }, []);
  // Shows the next page from its top, unless its previous scroll position is restored.
  useEffect(() => {
    if (!isScrolled.current || isScrollRestored()) return;
    // Scrolls the window to the box, and the box to its top.
    box.current!.scrollIntoView(scrollOptions());
    // Pages that manage scrolling themselves disable `allowScroll`.
    if (!allowScroll) return;
    box.current!.scrollTo({ top: 0, ...scrollOptions() });
    isScrolled.current = false;
  }, [pathname, allowScroll]);

  // A page whose focused control opened the next one, such as "Save", leaves no focus. The keyboard then continues in the next page.
  const focusedPath = useRef(pathname);
  useEffect(() => {
    if (focusedPath.current !== pathname && document.activeElement === document.body) box.current!.focus({ preventScroll: true });
    focusedPath.current = pathname;
  }, [pathname]);

  useEffect(() => {
    const element = box.current!;
    let wasAtBottom: boolean | undefined;
    function updateScrollPosition() {
      const isBottom = isAtBottom(element);
      if (isBottom === wasAtBottom) return;
      wasAtBottom = isBottom;
      dispatch(layoutsSlice.actions.setScrollPosition(isBottom));
    }
    element.addEventListener("scroll", updateScrollPosition, { passive: true });
    return () => element.removeEventListener("scroll", updateScrollPosition);
  }, [dispatch]);

  return (
    <div id="app-layout-wrapper" className="flex h-dvh w-full pt-14 md:pt-16 lg:pl-(--menu-width) print:h-auto print:p-0">
      {/* Keeps the focused element visible above the bar with a form's buttons. */}
      <div
        id="app-layout-box"
        ref={box}
        tabIndex={-1}
        className="outline-none relative flex min-w-0 flex-1 flex-col overflow-auto has-[.FormStrip]:scroll-pb-18"
      >
        {/* Pages of full height scroll their own content. For others, the surrounding box scrolls. */}
        <main className="flex min-w-0 flex-auto shrink-0 framed:has-[>.h-full]:min-h-0 framed:has-[>.h-full]:shrink">{children}</main>
        {/* Phones show the build information at the end of the menu, to leave more height for the page. */}
        {!isPhone && <BuildInfo className="border-t border-line [#app-layout-box:has(.FormStrip)>&]:hidden" />}
      </div>
    </div>
  );
}
