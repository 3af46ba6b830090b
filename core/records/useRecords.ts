import { createSelector } from "@reduxjs/toolkit";
import { useCallback, useMemo } from "react";
import { shallowEqual } from "react-redux";
import type { Id, Records } from "#common/api.ts";
import { useAppSelector, useAppStore, type RootState } from "../state/hooks.ts";
import { joinRecord, type Joins } from "./join.ts";

const none: Joins = {};
const fromAll = ({ records }: RootState) => records;

/** The known records of these ids, in their order. Redraws only when one of them changes, and looks only when any record did. */
export function useRecords<T>(kind: string, ids: Id[], joins: Joins = none, from: (state: RootState) => Records = fromAll) {
  const select = useMemo(
    () => createSelector([from], (records) => ids.map((id) => joinRecord(records, kind, id, joins)).filter((record) => !!record)),
    [kind, ids, joins, from],
  );
  return useAppSelector(select, shallowEqual) as T[];
}

export const useRecord = <T>(kind: string, id: Id | null | undefined, joins: Joins = none) =>
  useAppSelector((state) => joinRecord(state.records, kind, id, joins)) as T | undefined;

/** Looks a record up at the moment it is needed, without following it. */
export function useRecordLookup<T>(kind: string, joins: Joins = none) {
  const store = useAppStore();
  return useCallback(
    (id: Id | null | undefined) => joinRecord(store.getState().records, kind, id, joins) as T | undefined,
    [store, kind, joins],
  );
}
