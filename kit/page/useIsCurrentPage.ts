import { useCallback, useEffect, useRef } from "react";
import { useLocation } from "react-router";

/**
 * Returns a function that checks whether the user is still on the same page. New records share a URL, so `form` identifies the open
 * one.
 */
export function useIsCurrentPage(form = "") {
  const { pathname } = useLocation();
  const page = `${pathname} ${form}`;
  const current = useRef<string>(undefined);
  useEffect(() => {
    current.current = page;
    return () => void (current.current = undefined);
  }, [page]);
  return useCallback(() => current.current === page, [page]);
}
