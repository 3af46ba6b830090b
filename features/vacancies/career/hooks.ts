import { useEffect, useMemo } from "react";
import type { Id } from "#common/api.ts";
import { AbortReason } from "#core/requests/aborted.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { careerVacancy, loadCareerList, loadCareerVacancy, readCareer, touchPagination } from "./store.ts";

/** The vacancies on the career page; each change of the page loads them again. */
export function useVacanciesPublicList() {
  const dispatch = useAppDispatch();
  const state = useAppSelector(readCareer);
  const { page, perPage, total, status, ids } = state;
  useEffect(() => {
    const request = dispatch(loadCareerList({ page, perPage }));
    return () => request.abort(AbortReason.ABORT_PREVIOUS_REQUEST);
  }, [dispatch, page, perPage]);
  const list = useMemo(() => ids.map((id) => careerVacancy(state, id)).filter((found) => !!found), [state.records, ids]);
  return {
    list,
    page,
    perPage,
    total,
    status,
    changePage: (next: number) => void dispatch(touchPagination({ page: next })),
    changeRowsPerPage: (size: number) => void dispatch(touchPagination({ page: 0, perPage: size })),
  };
}

/** One vacancy as strangers see it. */
export function useVacancyPublic(id: Id) {
  const dispatch = useAppDispatch();
  const item = useAppSelector((root) => careerVacancy(readCareer(root), id));
  const status = useAppSelector((root) => readCareer(root).statuses[id]) ?? "unset";
  useEffect(() => {
    const request = dispatch(loadCareerVacancy(id));
    return () => request.abort(AbortReason.ABORT_PREVIOUS_REQUEST);
  }, [dispatch, id]);
  return { item, status };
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
