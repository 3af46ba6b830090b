import { createAsyncThunk } from "@reduxjs/toolkit";
import type { RootState } from "../state/hooks.ts";
import { toErrorResult, type RequestError } from "./errors.ts";

/**
 * Creates an async action that rejects with a single request error. Responses that arrive after signing out are dropped, so that the next
 * user cannot see them.
 */
export const requestAction = <Result, Argument = void>(
  type: string,
  run: (argument: Argument, signal: AbortSignal, getState: () => RootState) => Promise<Result>,
) =>
  createAsyncThunk<Result, Argument, { rejectValue: RequestError[] }>(type, async (argument, { signal, rejectWithValue, getState }) => {
    const currentUser = () => (getState() as RootState).auth.id;
    const sender = currentUser();
    try {
      const result = await run(argument, signal, getState as () => RootState);
      return sender && sender !== currentUser() ? rejectWithValue([]) : result;
    } catch (failure) {
      return rejectWithValue([toErrorResult(failure).error]);
    }
  });

/** Returns the first error of a rejected action. The store removes the error of a 401, because the session is refreshed or ended elsewhere. */
export const firstError = (payload: unknown) => (Array.isArray(payload) ? (payload[0] as RequestError | undefined) : undefined);
