import { useCallback } from "react";
import { useNavigate, type NavigateOptions, type To } from "react-router";
import { useStillHere } from "./useStillHere.ts";

/** Leads on once something has been answered, unless whoever asked for it has gone somewhere else meanwhile, or to another `form`. */
export function useNavigateAfterReply(form?: string) {
  const navigate = useNavigate();
  const isStillHere = useStillHere(form);
  return useCallback(async (to: To, options?: NavigateOptions) => isStillHere() && navigate(to, options), [navigate, isStillHere]);
}
