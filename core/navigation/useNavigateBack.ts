import { useRef } from "react";
import { useLocation, useNavigate, useNavigationType } from "react-router";
import { useChangeEffect } from "../hooks/useChangeEffect.ts";

/**
 * Returns a function that navigates from a dialog's URL to the page below. It goes back if that page is the previous entry, so that Back
 * does not reopen the dialog.
 */
export function useNavigateBack(page: string) {
  const navigate = useNavigate();
  const navigation = useNavigationType();
  const { pathname, key } = useLocation();
  const trail = useRef({ isOnPage: false, isPagePrevious: false, url: "" });
  // Remembers the result per history entry, since Forward can reopen the dialog.
  const results = useRef(new Map<string, boolean>());
  useChangeEffect(() => {
    const { isOnPage, isPagePrevious } = trail.current;
    const isPrevious = { PUSH: isOnPage, REPLACE: isPagePrevious, POP: !!results.current.get(key) }[navigation];
    results.current.set(key, isPrevious);
    trail.current = { isOnPage: pathname === page, isPagePrevious: isPrevious, url: location.href };
  }, [key]);
  return () => {
    const { isPagePrevious, url } = trail.current;
    if (!isPagePrevious) void navigate(page, { replace: true });
    // Ignores double clicks.
    else if (url === location.href) void navigate(-1);
  };
}
