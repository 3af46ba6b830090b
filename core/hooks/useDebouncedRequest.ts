/*
 * Dispatches a thunk on mount and whenever the debounced text of its parameters changes. That text
 * is only the trigger: the thunk is made from the parameters of the latest render.
 */
import type { ThunkAction, UnknownAction } from "@reduxjs/toolkit";
import { AbortReason } from "../requests/aborted.ts";
import { useAppDispatch, type RootState } from "../state/hooks.ts";
import { useEffectOn } from "./useEffectOn.ts";
import { useDebouncedValue } from "./useDebouncedValue.ts";

type Request = ThunkAction<{ abort: (reason?: string) => void }, RootState, undefined, UnknownAction>;
type DebouncedRequestOptions = { delay?: number; disableRequest?: boolean };

/** Sends a request at once, and again after its parameters settle on new values. Pending requests are cancelled. */
export function useDebouncedRequest<P extends object>(
  params: P,
  makeAction: (params: P) => Request,
  { delay = 300, disableRequest = false }: DebouncedRequestOptions = {},
) {
  const dispatch = useAppDispatch();
  // Text is compared by content, so a new object with equal fields does not restart the delay.
  const settled = useDebouncedValue(JSON.stringify(params), delay);
  useEffectOn(() => {
    if (disableRequest) return;
    const request = dispatch(makeAction(params));
    // Runs before the next request, on unmounting, and when requests become disabled.
    return () => request.abort(AbortReason.ABORT_PREVIOUS_REQUEST);
  }, [settled, disableRequest]);
}
