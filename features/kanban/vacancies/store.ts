import { vacancy } from "#common/records/vacancy.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { declareList } from "#core/entity/lists.ts";
import type { RecordWith } from "#core/records/joined.ts";

export type KanbanVacancy = RecordWith<"vacancy">;

const path = "/vacancies/common";
/** Open vacancies first. */
const defaultOrder = { orderBy: "status", orderDir: "desc" } as const;

/** Vacancies with the numbers of their candidates. */
const vacancies = entityStore({
  key: "kanban.vacancies",
  path,
  entity: vacancy.kind,
  relations: { list: ["vacancy_candidates_count", "vacancy_active_candidates_count"] },
  paged: true,
  list: defaultOrder,
  saved: {
    list: ["search"],
    savedAs: (property) => `kanban.vacancies.${property}`,
    when: { permissions: ["kanban.module"], module: "recruiting" },
  },
});
export const { useList: useKanbanVacancies } = entityHooks<KanbanVacancy>(vacancies);

/** Loads all vacancies for the list beside a board, independent of the page's search. */
export const useOtherVacancies = declareList({
  key: "kanban.beside",
  path,
  record: vacancy,
  paged: true,
  initial: defaultOrder,
});
