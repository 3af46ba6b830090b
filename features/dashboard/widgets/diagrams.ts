/*
 * Loads the points of diagrams and keeps them in the store by widget id. `useDiagram` decides when
 * to load: on first use or changed settings, on a new day, after a lost connection, and hourly in
 * view mode. `loadDiagram` sends the request, the reducers below record its progress, and the hook
 * reads the result back together with `load` for manual reloads. Since a preview writes to the
 * same entry as the stored widget, the last successful load determines what is shown for an id.
 */
import { createSlice } from "@reduxjs/toolkit";
import { useCallback, useEffect } from "react";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import type { WidgetFilters, WidgetPayload } from "#common/records/dashboard.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { requestAction } from "#core/requests/action.ts";
import { latestOnly } from "#core/requests/latestOnly.ts";
import { toPath, get } from "#core/requests/requests.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { useAutoReload } from "./useAutoReload.ts";

type Point = { name: string; value: number };
/** `isLoading` is undefined before the first request. */
type Diagram = { points?: Point[]; updatedAt?: string; isLoading?: boolean };
type DiagramRequest = {
  id: Id;
  path: string;
  /** Settings to use instead of those stored for the widget. */
  preview?: WidgetPayload;
};

/** Returns the query parameters for filters, such as "filters[vacancies][0]". */
const nestedFilters = (filters: WidgetFilters = {}) =>
  Object.fromEntries(
    Object.entries(filters).flatMap(([name, value]) =>
      Array.isArray(value) ? value.map((one, index) => [`filters[${name}][${index}]`, one]) : [[`filters[${name}]`, value]],
    ),
  );

/**
 * With `preview` the settings travel as query parameters; without it the path names the widget by
 * id and no settings are sent.
 */
const requestDiagram = requestAction("dashboard/diagram", async ({ id, path, preview }: DiagramRequest, signal) => {
  // colour and names do not affect the data
  const { color: _, additionalInfo: __, filters, ...settings } = preview ?? {};
  const segments = preview ? ["analytics-preview"] : ["analytics", id];
  // The points are nested in two `result` properties. Array filters become indexed parameters: `{
  // vacancies: ["a", "b"] }` is sent as "filters[vacancies][0]" = a and "filters[vacancies][1]" =
  // b.
  return (await get<{ result: Point[] }>(toPath(path, ...segments), { params: { ...settings, ...nestedFilters(filters) }, signal })).result
    .result;
});

/** Loads the data of a diagram. */
export const loadDiagram = latestOnly(requestDiagram, ({ id }) => id);

/** The latest data of each diagram. */
const slice = createSlice({
  name: "dashboard/diagrams",
  initialState: {} as Record<Id, Diagram>,
  reducers: {},
  extraReducers: (builder) =>
    void builder
      .addCase(clear, () => ({}))
      .addCase(requestDiagram.pending, (state, { meta: { arg } }) => {
        // Spreading the old entry keeps its points and time, so the chart does not vanish during a
        // reload.
        state[arg.id] = { ...state[arg.id], isLoading: true };
      })
      .addCase(requestDiagram.rejected, (state, { error, meta: { arg } }) => {
        const current = state[arg.id];
        // An abort is not a failure: a newer request for the same id may already be running, and
        // resetting the flag would show it as failed. The entry can also be gone if `clear` ran in
        // the meantime.
        if (current && !isAbortedRequest(error)) current.isLoading = false;
      })
      .addCase(requestDiagram.fulfilled, (state, { payload, meta: { arg } }) => {
        // Replaces the whole entry, which also drops `isLoading`. The new time restarts the hourly
        // timer in `useDiagram`.
        state[arg.id] = { points: payload, updatedAt: new Date().toISOString() };
      }),
});
addToStore({ key: "dashboard.diagrams", reducer: slice.reducer });
const readDiagrams = sliceReader<Record<Id, Diagram>>("dashboard.diagrams");

const hour = 3_600_000;
const emptyDiagram: Diagram = {};

/** Returns the data of a diagram, which is reloaded every hour. */
export function useDiagram({ id, path, payload, isPreview }: { id: Id; path: string; payload: WidgetPayload; isPreview: boolean }) {
  const dispatch = useAppDispatch();
  // Compared as text, so a new payload object with equal content does not change `load` and causes
  // no further request.
  const settings = JSON.stringify(payload);
  const load = useCallback(
    () => void dispatch(loadDiagram({ id, path, preview: isPreview ? (JSON.parse(settings) as WidgetPayload) : undefined })),
    [dispatch, id, path, settings, isPreview],
  );
  const { key } = useLocation();
  useEffectOn(() => {
    // `prefetchWidgets` marks the diagrams it has requested for a visit; asking with the
    // location's key avoids loading them a second time.
    const isPrefetched = wasRequested(id, key);
    if (!isPrefetched) load();
  }, [load]);
  useAutoReload(load); // on a new day and after a lost connection
  const diagram = useAppSelector((state) => readDiagrams(state)?.[id]) ?? emptyDiagram;
  const { updatedAt } = diagram;
  useEffect(() => {
    if (isPreview || !updatedAt) return;
    // Counts from the last success: data loaded at 10:00 and refreshed at 10:40 is next due at
    // 11:40. If that refresh fails, `updatedAt` stays the same and the timer still fires at 11:00.
    const timer = setInterval(load, hour);
    return () => clearInterval(timer);
  }, [load, updatedAt, isPreview]);
  return { ...diagram, load };
}
