import { useCallback, useEffect, useRef } from "react";
import { useLocation } from "react-router";

/**
 * Returns a function that checks whether the user is still on the same page. New records share an address, so `form` identifies the open
 * one.
 */
export function useIsCurrentPage(form = "") {
  const { pathname } = useLocation();
  const page = `${pathname} ${form}`;
  const shown = useRef<string>(undefined);
  useEffect(() => {
    shown.current = page;
    return () => void (shown.current = undefined);
  }, [page]);
  return useCallback(() => shown.current === page, [page]);
}
