import { createSelector } from "@reduxjs/toolkit";
import { useCallback, useMemo } from "react";
import { shallowEqual } from "react-redux";
import type { Id, Records } from "#common/api.ts";
import { useAppSelector, useAppStore, type RootState } from "../state/hooks.ts";
import { joinRecord, type Joins } from "./join.ts";

const noJoins: Joins = {};
const sharedRecords = ({ records }: RootState) => records;

/** Returns the cached records with these ids, in order. Re-renders only when one of them changes. */
export function useRecords<T>(kind: string, ids: Id[], joins: Joins = noJoins, selectCache: (state: RootState) => Records = sharedRecords) {
  const select = useMemo(
    () => createSelector([selectCache], (records) => ids.map((id) => joinRecord(records, kind, id, joins)).filter((record) => !!record)),
    [kind, ids, joins, selectCache],
  );
  return useAppSelector(select, shallowEqual) as T[];
}

export const useRecord = <T>(kind: string, id: Id | null | undefined, joins: Joins = noJoins) =>
  useAppSelector((state) => joinRecord(state.records, kind, id, joins)) as T | undefined;

/** Returns a function that reads the current record, without subscribing to it. */
export function useRecordLookup<T>(kind: string, joins: Joins = noJoins) {
  const store = useAppStore();
  return useCallback(
    (id: Id | null | undefined) => joinRecord(store.getState().records, kind, id, joins) as T | undefined,
    [store, kind, joins],
  );
}
