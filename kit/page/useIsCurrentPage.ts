import { useCallback, useEffect, useRef } from "react";
import { useLocation } from "react-router";

/**
 * Returns a function that checks whether the user is still on the same page. The forms of new records share a URL, so `form` distinguishes
 * them.
 */
export function useIsCurrentPage(form = "") {
  const { pathname } = useLocation();
  const page = `${pathname} ${form}`;
  const currentPage = useRef<string>(undefined);
  useEffect(() => {
    currentPage.current = page;
    return () => void (currentPage.current = undefined);
  }, [page]);
  return useCallback(() => currentPage.current === page, [page]);
}
