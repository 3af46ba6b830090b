import { createSlice } from "@reduxjs/toolkit";
import { useCallback, useEffect } from "react";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import type { WidgetPayload } from "#common/records/dashboard.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { requestAction } from "#core/requests/action.ts";
import { toPath, get } from "#core/requests/requests.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { useAutoReload } from "./useAutoReload.ts";

type Point = { name: string; value: number };
type Diagram = {
  points?: Point[];
  updatedAt?: string;
  isLoading?: boolean;
  /** The latest request: an older response with other filters may arrive after it. */
  request?: string;
};
type DiagramRequest = { id: Id; path: string; preview?: WidgetPayload };

export const analyse = requestAction("dashboard/diagram", async ({ id, path, preview }: DiagramRequest) => {
  const { color: _, additionalInfo: __, filters, ...settings } = preview ?? {};
  const segments = preview ? ["analytics-preview"] : ["analytics", id];
  return (await get<{ result: Point[] }>(toPath(path, ...segments), { params: { ...settings, ...filters } })).result.result;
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
        const current = state[arg.id];
        if (current?.request === requestId) current.isLoading = false;
      })
      .addCase(analyse.fulfilled, (state, { payload, meta: { arg, requestId } }) => {
        if (state[arg.id]?.request === requestId) state[arg.id] = { points: payload, updatedAt: new Date().toISOString() };
      }),
});
addToStore({ key: "dashboard.diagrams", reducer: slice.reducer });
const readDiagrams = sliceReader<Record<Id, Diagram>>("dashboard.diagrams");

const reloadInterval = 3_600_000;
const emptyDiagram: Diagram = {};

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
  useAutoReload(load);
  const diagram = useAppSelector((state) => readDiagrams(state)?.[id]) ?? emptyDiagram;
  const { updatedAt } = diagram;
  useEffect(() => {
    if (isPreview || !updatedAt) return;
    const timer = setInterval(load, reloadInterval);
    return () => clearInterval(timer);
  }, [load, updatedAt, isPreview]);
  return { ...diagram, load };
}
