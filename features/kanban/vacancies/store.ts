import { vacancy } from "#common/records/vacancy.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { declareList } from "#core/entity/lists.ts";
import type { RecordWith } from "#core/records/joined.ts";

export type KanbanVacancy = RecordWith<"vacancy">;

const path = "/vacancies/common";
/** The open ones first. */
const order = { orderBy: "status", orderDir: "desc" } as const;

/** The vacancies to whose boards people go, with the numbers of their candidates. */
const vacancies = entityStore({
  key: "kanban.vacancies",
  path,
  entity: vacancy.kind,
  relations: { list: ["vacancy_candidates_count", "vacancy_active_candidates_count"] },
  paged: true,
  list: order,
  saved: { list: ["search"], when: { permissions: ["kanban.module"], module: "recruiting" } },
});
export const { useList: useKanbanVacancies } = entityHooks<KanbanVacancy>(vacancies);

/** The same beside an open board: all of them, whatever was searched for before. */
export const useOtherVacancies = declareList({
  key: "kanban.beside",
  path,
  record: vacancy,
  paged: true,
  initial: order,
});
