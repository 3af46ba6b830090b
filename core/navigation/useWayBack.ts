import { useRef } from "react";
import { useLocation, useNavigate, useNavigationType } from "react-router";
import { useChangeEffect } from "../hooks/useChangeEffect.ts";

/**
 * Leads from a dialog's address back to that of the page below. Where that is the entry before, it goes there, so that going
 * back from the page does not open the dialog again.
 */
export function useBackUrl(page: string) {
  const navigate = useNavigate();
  const navigation = useNavigationType();
  const { pathname, key } = useLocation();
  const trail = useRef({ isOnPage: false, isPageBehind: false, at: "" });
  // whoever went back and forward again finds a dialog where it was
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
    // whoever presses twice goes back once
    else if (at === location.href) void navigate(-1);
  };
}
