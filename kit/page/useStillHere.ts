import { useCallback, useEffect, useRef } from "react";
import { useLocation } from "react-router";

/** Tells whether the address is still that on which something began: whoever has gone on meanwhile is not called back. */
export function useStillHere() {
  const { pathname } = useLocation();
  const shownAt = useRef<string>(undefined);
  useEffect(() => {
    shownAt.current = pathname;
    return () => void (shownAt.current = undefined);
  }, [pathname]);
  return useCallback(() => shownAt.current === pathname, [pathname]);
}
