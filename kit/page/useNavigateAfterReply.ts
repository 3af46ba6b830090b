import { useCallback } from "react";
import { useNavigate, type NavigateOptions, type To } from "react-router";
import { useIsCurrentPage } from "./useStillHere.ts";

/** Leads on once something has been answered, unless whoever asked for it has gone somewhere else meanwhile, or to another `form`. */
export function useNavigateAfterResponse(form?: string) {
  const navigate = useNavigate();
  const isStillHere = useIsCurrentPage(form);
  return useCallback(async (to: To, options?: NavigateOptions) => isStillHere() && navigate(to, options), [navigate, isStillHere]);
}
