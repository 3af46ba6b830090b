/*
 * Keeps the state of the event stream in the store: each reducer replaces one field with its
 * payload, and `clear` restores the initial values.
 */
import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { clear } from "../state/coreSlice.ts";

export type ServerEvent = { name: string; data: unknown };
export type SseState = {
  /** The latest event. */
  on: { name: string | null; data: unknown };
  /** Id of the current stream. */
  id: string | null;
  /** Whether the stream is connected. */
  isReady: boolean;
};

const initialState: SseState = { on: { name: null, data: null }, id: null, isReady: false };

export const sseSlice = createSlice({
  name: "sse",
  initialState,
  reducers: {
    // `void` discards the assigned value, because Immer rejects a reducer that both changes the
    // draft and returns something else.
    touchOn: (state, { payload }: PayloadAction<ServerEvent>) => void (state.on = payload),
    touchReady: (state, { payload }: PayloadAction<boolean>) => void (state.isReady = payload),
    touchId: (state, { payload }: PayloadAction<string>) => void (state.id = payload),
  },
  extraReducers: (builder) => builder.addCase(clear, () => initialState),
});
