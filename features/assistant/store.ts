/*
 * Keeps the conversation with the support chat in the Redux store and sends the questions. `ask`
 * from `useAssistant` first adds the question to the messages and then dispatches the request,
 * whose pending, fulfilled and rejected actions drive `loading` and add the answers or an error.
 * `loading` also tells whether a response is still wanted: `clear` resets it, and a response that
 * arrives while it is false adds nothing. The typed question is kept apart from the slice, as a
 * session value.
 */
import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useMemo } from "react";
import { useLanguage } from "#core/i18n/useLanguage.ts";
import { requestAction } from "#core/requests/action.ts";
import { post } from "#core/requests/requests.ts";
import { noop } from "#core/requests/errors.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { declareSessionValue } from "#core/state/sessionValue.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";

/**
 * An error carries no `message`; the panel supplies the text, so it follows the current language
 * even for old entries.
 */
export type AssistantMessage = { mode: "assistant" | "user" | "error"; message?: string };
type AssistantState = { loading: boolean; messages: AssistantMessage[] };

const ask = requestAction("assistant/ask", async (question: { query: string; language?: string }) => {
  const { result } = await post<{ results?: { text: string }[] }>(["assistant", "ask"], question);
  // Throwing rejects the action, so a malformed response ends as an error in the chat. An empty
  // array passes this check: it adds no message and merely ends the loading state.
  if (!Array.isArray(result?.results)) throw new Error("The response contains no answers");
  return result.results;
});

/**
 * Serves as the start value, as the state after `clear` and as the fallback in `useAssistant`.
 */
const initialState: AssistantState = { loading: false, messages: [] };
const slice = createSlice({
  name: "assistant/accounts",
  initialState,
  reducers: { addMessage: (state, { payload }: PayloadAction<AssistantMessage>) => void state.messages.push(payload) },
  // The reducers change an Immer draft, which must not be combined with a returned value. `void`
  // therefore discards the results of `push` and of the assignment. The `clear` case does the
  // opposite: it returns a new state and leaves the draft alone.
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => initialState)
      .addCase(ask.pending, (state) => void (state.loading = true))
      .addCase(ask.fulfilled, (state, { payload }) => {
        // signing out resets `loading`, and the answer must not appear for the next user
        if (state.loading) state.messages.push(...payload.map(({ text }) => ({ mode: "assistant" as const, message: text })));
        state.loading = false;
      })
      .addCase(ask.rejected, (state) => {
        // The same test as for an answer: if `clear` has reset the state in the meantime, a late
        // failure leaves the empty conversation empty.
        if (state.loading) state.messages.push({ mode: "error" });
        state.loading = false;
      }),
});
// Only `messages` is listed for saving. A saved `loading` could come back as true after a reload,
// with no request left to end it, and would block the field for good.
addToStore({ key: "assistants", reducer: slice.reducer, saved: { paths: ["messages"] } });
const readSlice = sliceReader<AssistantState>("assistants");

/** The question that the user is typing. It is kept while the chat is closed. */
export const useTypedQuestion = declareSessionValue<string>("assistant.question", "");

/** Returns the conversation with the support chat. It is kept across reloads until the user signs out. */
export function useAssistant() {
  // The slice may be absent from the state. The shared constant keeps the fallback the same object
  // between calls, so it causes no extra renders.
  const state = useAppSelector((root) => readSlice(root) ?? initialState);
  const { dispatch } = useAppStore();
  const { date: locale } = useLanguage();
  return useMemo(
    () => ({
      ...state,
      ask(query: string) {
        // Added before the request starts, so the question is visible at once and stays in the
        // conversation if the request fails.
        dispatch(slice.actions.addMessage({ mode: "user", message: query }));
        // `ask` here is the request action declared above, because a method's name is not in scope
        // inside its own body. `unwrap` turns a rejected action into a rejected promise, and
        // `noop` swallows it, as the reducer has already recorded the error.
        return dispatch(ask({ query, language: locale }))
          .unwrap()
          .catch(noop);
      },
    }),
    [state, dispatch, locale],
  );
}
