import { useCallback } from "react";
import { useNavigate, type NavigateOptions, type To } from "react-router";
import { useStillHere } from "./useStillHere.ts";

/** Leads on once something has been answered, unless whoever asked for it has gone somewhere else meanwhile. */
export function useNavigateAfterReply() {
  const navigate = useNavigate();
  const isStillHere = useStillHere();
  return useCallback(async (to: To, options?: NavigateOptions) => isStillHere() && navigate(to, options), [navigate, isStillHere]);
}
