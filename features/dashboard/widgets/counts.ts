import { createSlice } from "@reduxjs/toolkit";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import type { WidgetFilters } from "#common/records/dashboard.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { requestAction } from "#core/requests/action.ts";
import { below, get } from "#core/requests/ask.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, partReader } from "#core/state/stores.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { useUpToDate } from "./useUpToDate.ts";

/** `request` is the latest one: an older response with other filters may arrive after it. */
type Totals = Record<Id, { total?: number; request: string }>;
type Counting = { id: Id; path: string; preview?: WidgetFilters };

export const count = requestAction("dashboard/count", async ({ id, path, preview }: Counting) => {
  const { result } = await get<number>(below(path, ...(preview ? ["count-preview"] : ["count", id])), { params: preview });
  return result;
});

/** The latest number of each widget, shown until a new one is loaded, or if loading fails. */
const slice = createSlice({
  name: "dashboard/counts",
  initialState: {} as Totals,
  reducers: {},
  extraReducers: (builder) =>
    void builder
      .addCase(clear, () => ({}))
      .addCase(count.pending, (state, { meta }) => void (state[meta.arg.id] = { ...state[meta.arg.id], request: meta.requestId }))
      .addCase(count.fulfilled, (state, { payload, meta }) => {
        const held = state[meta.arg.id];
        if (held?.request === meta.requestId) held.total = payload;
      }),
});
addToStore({ key: "dashboard.counts", reducer: slice.reducer });
const read = partReader<Totals>("dashboard.counts");

/** Returns the number of a widget by its stored filters, or by those of a panel that is being edited. */
export function useCount({ id, path, filters, isPreview }: { id: Id; path: string; filters?: WidgetFilters; isPreview: boolean }) {
  const dispatch = useAppDispatch();
  const asked = JSON.stringify(filters);
  const load = () => void dispatch(count({ id, path, preview: isPreview ? (filters ?? {}) : undefined }));
  const { key } = useLocation();
  useChangeEffect(() => {
    if (!wasRequested(id, key)) load();
  }, [id, path, asked, isPreview]);
  useUpToDate(load);
  return useAppSelector((state) => read(state)?.[id]?.total) ?? 0;
}
