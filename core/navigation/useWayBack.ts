import { useRef } from "react";
import { useLocation, useNavigate, useNavigationType } from "react-router";
import { useChangeEffect } from "../hooks/useChangeEffect.ts";

/**
 * Returns a function that navigates from a dialog's URL to the page below. It goes back if that page is the previous entry, so that Back
 * does not reopen the dialog.
 */
export function useBackUrl(page: string) {
  const navigate = useNavigate();
  const navigation = useNavigationType();
  const { pathname, key } = useLocation();
  const trail = useRef({ isOnPage: false, isPageBehind: false, at: "" });
  // Remembers the result per history entry, since Forward can reopen the dialog.
  const seen = useRef(new Map<string, boolean>());
  useChangeEffect(() => {
    const { isOnPage, isPageBehind } = trail.current;
    const behind = { PUSH: isOnPage, REPLACE: isPageBehind, POP: !!seen.current.get(key) }[navigation];
    seen.current.set(key, behind);
    trail.current = { isOnPage: pathname === page, isPageBehind: behind, at: location.href };
  }, [key]);
  return () => {
    const { isPageBehind, at } = trail.current;
    if (!isPageBehind) void navigate(page, { replace: true });
    // Ignores double clicks.
    else if (at === location.href) void navigate(-1);
  };
}
