import { createAsyncThunk } from "@reduxjs/toolkit";
import type { RootState } from "../state/hooks.ts";
import { toErrorResult, type RequestError } from "./errors.ts";

/**
 * An asynchronous action that rejects with the one error that its request failed with.
 * A reply that arrives after its person has signed out is dropped: the next one at this browser must not find it.
 */
export const requestAction = <Result, Argument = void>(
  type: string,
  run: (argument: Argument, signal: AbortSignal, getState: () => RootState) => Promise<Result>,
) =>
  createAsyncThunk<Result, Argument, { rejectValue: RequestError[] }>(type, async (argument, { signal, rejectWithValue, getState }) => {
    const person = () => (getState() as RootState).auth.id;
    const asked = person();
    try {
      const reply = await run(argument, signal, getState as () => RootState);
      return asked && asked !== person() ? rejectWithValue([]) : reply;
    } catch (failure) {
      return rejectWithValue([toErrorResult(failure).error]);
    }
  });

/** The first error of a rejected action; a 401 arrives without one, so that nobody shows it. */
export const firstError = (payload: unknown) => (Array.isArray(payload) ? (payload[0] as RequestError | undefined) : undefined);
