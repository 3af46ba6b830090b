import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { useEffect } from "react";
import type { Id } from "#common/api.ts";
import { joinsOf } from "#core/records/joined.ts";
import type { Employee } from "#core/records/employee.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { get } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { addToStore, partReader } from "#core/state/stores.ts";

/** What the dashboard shows: a sample to choose by, a panel that is being put together, or the panel itself. */
export type WidgetMode = "mock" | "edit" | "view";
export type ComingDay = "birthdate" | "anniversary";

/** Whom each widget of the dashboard last showed, by the widget's id. */
const slice = createSlice({
  name: "users/widgets",
  initialState: {} as Record<Id, Id[]>,
  reducers: {
    touchPeople: (state, { payload }: PayloadAction<{ widget: Id; people: Id[] }>) => void (state[payload.widget] = payload.people),
  },
  extraReducers: (builder) => void builder.addCase(clear, () => ({})),
});
addToStore({ key: "users.widgets", reducer: slice.reducer });
const read = partReader<Record<Id, Id[]>>("users.widgets");
const none: Id[] = [];
const joins = joinsOf("user", ["position"]);

const { useRequests } = declareRequests("users.comingDays", {
  load: (place: string[], signal) => get<Id[]>(["users", "widget", ...place], { signal }),
});

/** The people whose days come next, once they are known. */
export function useComingDays(day: ComingDay, widget: Id, mode: WidgetMode) {
  const dispatch = useAppDispatch();
  const { load } = useRequests();
  const ids = useAppSelector((state) => read(state)?.[widget]);
  useEffect(() => {
    if (mode === "mock") return;
    void load(mode === "edit" ? [`${day}-preview`] : [day, widget]).then(
      (reply) => reply && dispatch(slice.actions.touchPeople({ widget, people: reply.result })),
    );
  }, [mode, widget]);
  const people = useRecords<Employee>("user", ids ?? none, joins);
  return ids && people;
}
