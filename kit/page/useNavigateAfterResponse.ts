import { useCallback } from "react";
import { useNavigate, type NavigateOptions, type To } from "react-router";
import { useIsCurrentPage } from "./useIsCurrentPage.ts";

/** Navigates after a response, unless the user has left the page or opened another `form` meanwhile. */
export function useNavigateAfterResponse(form?: string) {
  const navigate = useNavigate();
  const isCurrentPage = useIsCurrentPage(form);
  return useCallback(async (to: To, options?: NavigateOptions) => isCurrentPage() && navigate(to, options), [navigate, isCurrentPage]);
}
