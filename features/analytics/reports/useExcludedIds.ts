/*
 * Works out from the loaded records and a block's filters which ids must be left out. The returned
 * function switches on the name of the detail, and gets a new identity only when the records or
 * one of the two selections change.
 */
import { useCallback } from "react";
import type { BlockFilters, DetailName } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { useAppSelector } from "#core/state/hooks.ts";

type VacancyRecord = { departmentId?: Id | null; locations?: Id[] | null };

/**
 * Shared so that a missing filter is the same array in each render. A new `[]` as default would
 * recreate the callback every time.
 */
const none: Id[] = [];

/**
 * Returns a function that lists which records cannot be selected for a figure's filter, because the block's filters exclude them: with a
 * department selected, vacancies of other departments.
 */
export function useExcludedIds({ departments = none, locations = none }: BlockFilters) {
  const records = useAppSelector((state) => state.records);
  return useCallback(
    (detail: DetailName): Id[] => {
      // An empty selection excludes nothing. With records a, b and c and only b selected, the
      // result is a and c.
      const idsExcept = (kind: string, selectedIds: Id[]) =>
        selectedIds.length ? Object.keys(records[kind] ?? {}).filter((id) => !selectedIds.includes(id)) : none;
      switch (detail) {
        case "department":
        case "departments":
          return idsExcept("department", departments);
        case "location":
        case "locations":
          return idsExcept("location", locations);
        case "vacancy":
        case "vacancies":
          // Failing one filter is enough to be excluded. A vacancy without a department counts as
          // "", which matches no selected department, and one without locations fails as soon as a
          // location is selected.
          return Object.entries((records.vacancy ?? {}) as Record<Id, VacancyRecord>)
            .filter(
              ([, vacancy]) =>
                (departments.length > 0 && !departments.includes(vacancy.departmentId ?? "")) ||
                (locations.length > 0 && !vacancy.locations?.some((id) => locations.includes(id))),
            )
            .map(([id]) => id);
        default:
          return none;
      }
    },
    [records, departments, locations],
  );
}
