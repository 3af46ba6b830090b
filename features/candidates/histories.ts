import { candidateHistory, candidateHiringHistory } from "#common/records/candidateHistory.ts";
import { declareList } from "#core/entity/lists.ts";

const newestFirst = { orderBy: "created_at", orderDir: "desc" } as const;

/** Loads the history of a candidate: `useCandidateHistory({ list: id, autoload: true })`. */
export const useCandidateHistory = declareList({
  key: "candidates.histories",
  path: (id) => ["candidates", "histories", id],
  record: candidateHistory,
  relations: ["user"],
  requestRelations: [], // always included
  initial: newestFirst,
});

/** Loads the history of one hiring. */
export const useHiringHistory = declareList({
  key: "candidates.hiringHistories",
  path: (id) => ["candidates", "vacancies", "histories", id],
  record: candidateHiringHistory,
  relations: ["createdBy"],
  requestRelations: [],
  initial: newestFirst,
});
