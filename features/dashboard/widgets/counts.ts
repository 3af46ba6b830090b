import { createSlice } from "@reduxjs/toolkit";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import type { WidgetFilters } from "#common/records/dashboard.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { requestAction } from "#core/requests/action.ts";
import { latestOnly } from "#core/requests/latestOnly.ts";
import { toPath, get } from "#core/requests/requests.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { useAutoReload } from "./useAutoReload.ts";

type CountRequest = {
  id: Id;
  path: string;
  /** Filters to count by instead of those stored for the widget. */
  preview?: WidgetFilters;
};

const requestCount = requestAction("dashboard/count", async ({ id, path, preview }: CountRequest, signal) => {
  const { result } = await get<number>(toPath(path, ...(preview ? ["count-preview"] : ["count", id])), { params: preview, signal });
  return result;
});
/** Loads the number of a widget. */
export const loadCount = latestOnly(requestCount, ({ id }) => id);

/** The latest number of each widget, shown until a new one is loaded, or if loading fails. */
const slice = createSlice({
  name: "dashboard/counts",
  initialState: {} as Record<Id, number>,
  reducers: {},
  extraReducers: (builder) =>
    void builder
      .addCase(clear, () => ({}))
      .addCase(requestCount.fulfilled, (state, { payload, meta }) => void (state[meta.arg.id] = payload)),
});
addToStore({ key: "dashboard.counts", reducer: slice.reducer });
const readCounts = sliceReader<Record<Id, number>>("dashboard.counts");

/** Returns the number of a widget. While its panel is edited (`isPreview`), `filters` replace the stored ones. */
export function useCount({ id, path, filters, isPreview }: { id: Id; path: string; filters?: WidgetFilters; isPreview: boolean }) {
  const dispatch = useAppDispatch();
  const filterKey = JSON.stringify(filters);
  const load = () => void dispatch(loadCount({ id, path, preview: isPreview ? (filters ?? {}) : undefined }));
  const { key } = useLocation();
  useEffectOn(() => {
    const isPrefetched = wasRequested(id, key);
    if (!isPrefetched) load();
  }, [id, path, filterKey, isPreview]);
  useAutoReload(load);
  return useAppSelector((state) => readCounts(state)?.[id]) ?? 0;
}
