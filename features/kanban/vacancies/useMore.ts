import { pageSize, type useKanbanVacancies } from "./store.ts";

type List = Pick<ReturnType<typeof useKanbanVacancies>, "list" | "status" | "total" | "perPage"> &
  Pick<ReturnType<typeof useKanbanVacancies>, "changeRowsPerPage" | "setAutoload" | "load">;

/**
 * Lets a list grow. All that shows is loaded as one page, so that a reload brings news of all of it, and what could not be
 * loaded is asked for again.
 */
export function useMore({ list, status, total, perPage, changeRowsPerPage, setAutoload, load }: List) {
  function more() {
    // it need not wait for further changes, as a search does
    setAutoload(true, { isLoaded: true });
    changeRowsPerPage(perPage + pageSize);
    void load();
  }
  return status !== "error" && list.length > 0 && list.length < total ? more : undefined;
}
