import type { AppDispatch } from "../state/hooks.ts";
import { AbortReason } from "./aborted.ts";

type Running = { abort: (reason?: string) => void };

/**
 * Dispatches a request and aborts the previous one, whose late response would replace newer data. `keyOf` separates independent requests.
 */
export function latestOnly<Argument, Sent extends Promise<unknown> & Running>(
  action: (argument: Argument) => (dispatch: AppDispatch, ...rest: any[]) => Sent,
  keyOf: (argument: Argument) => string | undefined = () => undefined,
) {
  const running = new Map<string | undefined, Running>();
  return (argument: Argument) => (dispatch: AppDispatch) => {
    const key = keyOf(argument);
    running.get(key)?.abort(AbortReason.ABORT_PREVIOUS_REQUEST);
    const sent = dispatch(action(argument)) as Sent;
    running.set(key, sent);
    void sent.finally(() => running.get(key) === sent && running.delete(key));
    return sent;
  };
}
