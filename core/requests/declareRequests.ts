import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useMemo } from "react";
import type { SliceResponse } from "../entity/itemSlice.ts";
import { clear } from "../state/coreSlice.ts";
import { useAppSelector, useAppStore, type AppDispatch, type RootState } from "../state/hooks.ts";
import { addToStore, sliceReader } from "../state/stores.ts";
import { isAbortedRequest } from "./aborted.ts";
import { firstError, requestAction } from "./action.ts";
import { toErrorResult, type RequestStatus } from "./errors.ts";

type Requests = Record<string, (argument: any, signal: AbortSignal) => Promise<unknown>>;
type Argument<F> = F extends (argument: infer A, ...rest: never[]) => unknown ? (unknown extends A ? void : A) : void;
type Result<F> = F extends (...args: never[]) => Promise<infer R> ? R : never;

type State<R> = {
  response: SliceResponse | null;
  requests: { [N in keyof R]?: { status: RequestStatus; result?: Result<R[N]> } };
};

type Options<R extends Requests> = {
  /** Requests whose success is shown in a message. Each function returns a value for the message's text, such as the record's name. */
  successMessages?: { [N in keyof R]?: (result: Result<R[N]>, argument: Argument<R[N]>, state: RootState) => string };
  /** Creates the action that shows a message. By default, the feature's worker shows messages with `useResponse`. */
  showMessage?: (response: SliceResponse) => { type: string };
};

/**
 * Declares requests besides loading and saving records, such as publishing or approving. Each becomes a function that resolves to undefined
 * on failure. Its status and last result are available as state.
 */
export function declareRequests<R extends Requests>(key: string, requests: R, { successMessages = {}, showMessage }: Options<R> = {}) {
  type Name = keyof R & string;
  const names = Object.keys(requests) as Name[];
  const actions = Object.fromEntries(names.map((name) => [name, requestAction<unknown, any>(`${key}/${name}`, requests[name]!)]));
  const initialState: State<R> = { response: null, requests: {} };

  const slice = createSlice({
    name: key,
    initialState: initialState as State<Requests>,
    reducers: { touchResponse: (state, { payload }: PayloadAction<SliceResponse | null>) => void (state.response = payload) },
    extraReducers(builder) {
      builder.addCase(clear, () => initialState as State<Requests>);
      for (const name of names) {
        const { pending, fulfilled, rejected } = actions[name]!;
        const change = ({ requests: states }: State<Requests>, changes: object) =>
          void (states[name] = { status: "unset", ...states[name], ...changes } as never);
        builder
          .addCase(pending, (state) => change(state, { status: "loading" }))
          .addCase(fulfilled, (state, { payload }) => change(state, { status: "success", result: payload }))
          .addCase(rejected, (state, { error }) => {
            if (!isAbortedRequest(error)) change(state, { status: "error" });
          });
      }
    },
  });
  addToStore({ key, reducer: slice.reducer });
  const readSlice = sliceReader<State<R>>(key);
  const read = (state: RootState) => readSlice(state) ?? initialState;

  async function run(name: Name, argument: any, { dispatch, getState }: { dispatch: AppDispatch; getState: () => RootState }) {
    const show = (response: SliceResponse) => void dispatch((showMessage ?? slice.actions.touchResponse)(response));
    try {
      const result = (await dispatch(actions[name]!(argument)).unwrap()) as Result<R[Name]>;
      const message = successMessages[name]?.(result, argument, getState());
      if (message !== undefined) show({ type: "success", data: { name, message } });
      return result;
    } catch (payload) {
      // A response without the record that the message names does not confirm the request.
      const error = payload instanceof Error ? toErrorResult(payload).error : firstError(payload);
      if (error) show({ type: "error", data: error });
      return undefined;
    }
  }

  return {
    useRequests() {
      const store = useAppStore();
      return useMemo(
        () =>
          Object.fromEntries(names.map((name) => [name, (argument: unknown) => run(name, argument, store)])) as {
            [N in Name]: (argument: Argument<R[N]>) => Promise<Result<R[N]> | undefined>;
          },
        [store],
      );
    },
    /** Returns status and last result of a request. */
    useRequest<N extends Name>(name: N): { status: RequestStatus; result?: Result<R[N]> } {
      return useAppSelector((state) => read(state).requests[name]) ?? unset;
    },
    useResponse() {
      const response = useAppSelector((state) => read(state).response);
      const { dispatch } = useAppStore();
      return { response, clear: () => void dispatch(slice.actions.touchResponse(null)) };
    },
    /** Shows other results like those of the requests, such as a failure to load a list. */
    showMessage: slice.actions.touchResponse,
  };
}

const unset = { status: "unset" } as const;
