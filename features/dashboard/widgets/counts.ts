import { createSlice } from "@reduxjs/toolkit";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import type { WidgetFilters } from "#common/records/dashboard.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { requestAction } from "#core/requests/action.ts";
import { toPath, get } from "#core/requests/requests.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { useAutoReload } from "./useAutoReload.ts";

/** `request` is the latest one: an older response with other filters may arrive after it. */
type Totals = Record<Id, { total?: number; request: string }>;
type CountRequest = { id: Id; path: string; preview?: WidgetFilters };

export const count = requestAction("dashboard/count", async ({ id, path, preview }: CountRequest) => {
  const { result } = await get<number>(toPath(path, ...(preview ? ["count-preview"] : ["count", id])), { params: preview });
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
        const current = state[meta.arg.id];
        if (current?.request === meta.requestId) current.total = payload;
      }),
});
addToStore({ key: "dashboard.counts", reducer: slice.reducer });
const readTotals = sliceReader<Totals>("dashboard.counts");

/** Returns the number of a widget by its stored filters, or by those of a panel that is being edited. */
export function useCount({ id, path, filters, isPreview }: { id: Id; path: string; filters?: WidgetFilters; isPreview: boolean }) {
  const dispatch = useAppDispatch();
  const filterKey = JSON.stringify(filters);
  const load = () => void dispatch(count({ id, path, preview: isPreview ? (filters ?? {}) : undefined }));
  const { key } = useLocation();
  useChangeEffect(() => {
    if (!wasRequested(id, key)) load();
  }, [id, path, filterKey, isPreview]);
  useAutoReload(load);
  return useAppSelector((state) => readTotals(state)?.[id]?.total) ?? 0;
}
