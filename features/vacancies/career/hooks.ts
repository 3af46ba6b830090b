import { useCallback, useEffect, useMemo } from "react";
import type { Id } from "#common/api.ts";
import { AbortReason } from "#core/requests/aborted.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { careerVacancy, loadCareerList, loadCareerVacancy, readCareer, touchPagination } from "./store.ts";

/** Loads when the page opens and whenever something else is to be loaded. */
function useLoading(load: () => { abort: (reason: string) => void }) {
  useEffect(() => {
    const request = load();
    return () => request.abort(AbortReason.ABORT_PREVIOUS_REQUEST);
  }, [load]);
}

/** The vacancies on the career page; each change of the page loads them again. */
export function useVacanciesPublicList() {
  const dispatch = useAppDispatch();
  const state = useAppSelector(readCareer);
  const { page, perPage, total, status, ids } = state;
  const load = useCallback(() => dispatch(loadCareerList({ page, perPage })), [dispatch, page, perPage]);
  useLoading(load);
  const list = useMemo(() => ids.map((id) => careerVacancy(state, id)).filter((found) => !!found), [state.records, ids]);
  return {
    list,
    page,
    perPage,
    total,
    status,
    reload: () => void load(),
    changePage: (next: number) => void dispatch(touchPagination({ page: next })),
    changeRowsPerPage: (size: number) => void dispatch(touchPagination({ page: 0, perPage: size })),
  };
}

/** One vacancy as strangers see it. */
export function useVacancyPublic(id: Id) {
  const dispatch = useAppDispatch();
  const item = useAppSelector((root) => careerVacancy(readCareer(root), id));
  const status = useAppSelector((root) => readCareer(root).statuses[id]) ?? "unset";
  const load = useCallback(() => dispatch(loadCareerVacancy(id)), [dispatch, id]);
  useLoading(load);
  return { item, status, reload: () => void load() };
}

/** What the career page says of the company. */
export function useCareerPage() {
  const settings = useAppSelector((root) => readCareer(root).settings);
  return {
    company: settings["main.name"]?.value ?? "",
    isActive: settings["vacancies.career.general.pageIsActive"]?.value === "true",
    description: settings["vacancies.career.general.careerDescription"]?.value ?? "",
  };
}
