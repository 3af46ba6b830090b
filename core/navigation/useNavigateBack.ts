import { useRef } from "react";
import { useLocation, useNavigate, useNavigationType } from "react-router";
import { useEffectOn } from "../hooks/useEffectOn.ts";

/**
 * Returns a function that navigates from a dialog's URL to the page below. It goes back if that page is the previous history entry, so that
 * Back does not reopen the dialog.
 */
export function useNavigateBack(page: string) {
  const navigate = useNavigate();
  const navigationType = useNavigationType();
  const { pathname, key } = useLocation();
  /** The current history entry: whether it is the page, and whether it directly follows the page. */
  const entry = useRef({ isPage: false, followsPage: false, url: "" });
  /** `followsPage` of all entries by key, since Back and Forward can return to them. */
  const followsPageByKey = useRef(new Map<string, boolean>());
  useEffectOn(() => {
    const previous = entry.current;
    const followsPage = { PUSH: previous.isPage, REPLACE: previous.followsPage, POP: !!followsPageByKey.current.get(key) }[navigationType];
    followsPageByKey.current.set(key, followsPage);
    entry.current = { isPage: pathname === page, followsPage, url: location.href };
  }, [key]);
  return () => {
    const { followsPage, url } = entry.current;
    if (!followsPage) void navigate(page, { replace: true });
    // The second click of a double click does nothing, because the URL has already changed.
    else if (url === location.href) void navigate(-1);
  };
}
