import { shallowEqual } from "react-redux";
import type { Id } from "#common/api.ts";
import { useAppSelector, useAppStore } from "../state/hooks.ts";
import { joinRecord, type Joins } from "./join.ts";

const none: Joins = {};

/** The known records of these ids, in their order. Redraws only when one of them changes. */
export const useRecords = <T>(kind: string, ids: Id[], joins: Joins = none) =>
  useAppSelector((state) => ids.map((id) => joinRecord(state.records, kind, id, joins)).filter((record) => !!record), shallowEqual) as T[];

export const useRecord = <T>(kind: string, id: Id | null | undefined, joins: Joins = none) =>
  useAppSelector((state) => joinRecord(state.records, kind, id, joins)) as T | undefined;

/** Looks a record up at the moment it is needed, without following it. */
export function useRecordLookup<T>(kind: string, joins: Joins = none) {
  const store = useAppStore();
  return (id: Id | null | undefined) => joinRecord(store.getState().records, kind, id, joins) as T | undefined;
}
