import { useCallback, useEffect, useRef } from "react";
import { useLocation } from "react-router";
import { useIsLeaving } from "#core/navigation/RouterRoot.tsx";

/**
 * Returns a function that checks whether the user is still on the same page and has not chosen another one. The forms of new records share
 * a URL, so `form` distinguishes them.
 */
export function useIsCurrentPage(form = "") {
  const { pathname } = useLocation();
  const isLeaving = useIsLeaving();
  const page = `${pathname} ${form}`;
  const currentPage = useRef<string>(undefined);
  useEffect(() => {
    currentPage.current = page;
    return () => void (currentPage.current = undefined);
  }, [page]);
  return useCallback(() => currentPage.current === page && !isLeaving(), [page, isLeaving]);
}
