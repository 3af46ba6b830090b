import { createSlice } from "@reduxjs/toolkit";
import { useCallback, useEffect } from "react";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import type { WidgetPayload } from "#common/records/dashboard.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { requestAction } from "#core/requests/action.ts";
import { below, get } from "#core/requests/ask.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, partReader } from "#core/state/stores.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { useUpToDate } from "./useUpToDate.ts";

type Point = { name: string; value: number };
type Diagram = {
  points?: Point[];
  updatedAt?: string;
  isLoading?: boolean;
  /** The latest request: an older response with other filters may arrive after it. */
  request?: string;
};
type Analysing = { id: Id; path: string; preview?: WidgetPayload };

export const analyse = requestAction("dashboard/diagram", async ({ id, path, preview }: Analysing) => {
  const { color: _, additionalInfo: __, filters, ...settings } = preview ?? {};
  const place = preview ? ["analytics-preview"] : ["analytics", id];
  return (await get<{ result: Point[] }>(below(path, ...place), { params: { ...settings, ...filters } })).result.result;
});

/** The latest data of each diagram. */
const slice = createSlice({
  name: "dashboard/diagrams",
  initialState: {} as Record<Id, Diagram>,
  reducers: {},
  extraReducers: (builder) =>
    void builder
      .addCase(clear, () => ({}))
      .addCase(analyse.pending, (state, { meta: { arg, requestId } }) => {
        state[arg.id] = { ...state[arg.id], isLoading: true, request: requestId };
      })
      .addCase(analyse.rejected, (state, { meta: { arg, requestId } }) => {
        const held = state[arg.id];
        if (held?.request === requestId) held.isLoading = false;
      })
      .addCase(analyse.fulfilled, (state, { payload, meta: { arg, requestId } }) => {
        if (state[arg.id]?.request === requestId) state[arg.id] = { points: payload, updatedAt: new Date().toISOString() };
      }),
});
addToStore({ key: "dashboard.diagrams", reducer: slice.reducer });
const read = partReader<Record<Id, Diagram>>("dashboard.diagrams");

const hour = 3_600_000;
const unknown: Diagram = {};

/** Returns the data of a diagram, which is reloaded every hour. */
export function useDiagram({ id, path, payload, isPreview }: { id: Id; path: string; payload: WidgetPayload; isPreview: boolean }) {
  const dispatch = useAppDispatch();
  const settings = JSON.stringify(payload);
  const load = useCallback(
    () => void dispatch(analyse({ id, path, preview: isPreview ? (JSON.parse(settings) as WidgetPayload) : undefined })),
    [dispatch, id, path, settings, isPreview],
  );
  const { key } = useLocation();
  useChangeEffect(() => {
    if (!wasRequested(id, key)) load();
  }, [load]);
  useUpToDate(load);
  const diagram = useAppSelector((state) => read(state)?.[id]) ?? unknown;
  const { updatedAt } = diagram;
  useEffect(() => {
    if (isPreview || !updatedAt) return;
    const timer = setInterval(load, hour);
    return () => clearInterval(timer);
  }, [load, updatedAt, isPreview]);
  return { ...diagram, load };
}
