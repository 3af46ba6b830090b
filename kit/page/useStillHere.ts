import { useCallback, useEffect, useRef } from "react";
import { useLocation } from "react-router";

/**
 * Tells whether the page is still that on which something began: whoever has gone on meanwhile is not called back. At the
 * address of new records one form follows another, so `form` names the one that is open.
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
