/*
 * Shows a paged list of quiz results, limited by its initial filter to those the viewer is
 * responsible for. The list hook supplies the records, the section helpers supply columns, card
 * and commands, and `PagedRows` and `Paging` render them from the same records.
 */
import { useCallback } from "react";
import { quizResult } from "#common/records/quizResult.ts";
import { declareList } from "#core/entity/lists.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { PagedRows, Paging } from "#kit/list/ListPage.tsx";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { useSectionRows } from "#kit/section/SectionList.tsx";
import { results, type ResultEntry } from "../store.ts";
import { card, columns } from "./rows.tsx";
import { useOpensResult, useResultCommands } from "./useResultCommands.tsx";

const useLookedAfter = declareList({
  key: "quizzes.lookedAfter",
  path: "/quizzes/results",
  record: quizResult,
  relations: ["candidate", "user.position", "quiz"],
  paged: true,
  initial: { orderBy: "status", orderDir: "asc", filters: { responsible: true } },
});

/** Lists the results of tests that the user is responsible for. `state` is the navigation state for the back button of a result. */
export function LookedAfterResults({ state }: { state?: unknown }) {
  const records = useLookedAfter({ autoload: true, relations: results.store.relations.list });
  const { timezone } = useTimezone();
  const opens = useOpensResult();
  const commandsOf = useRecordCommands(results, { more: useResultCommands("list") });
  // Results that `opens` rejects get no address. The callback keeps its identity until `opens`
  // changes.
  const url = useCallback((result: ResultEntry) => (opens(result) ? `${results.address}/${result.id}` : undefined), [opens]);
  // The cast changes only the type, not the data: the rows are treated as the entries that `opens`
  // and `PagedRows` work with.
  const list = records.list as ResultEntry[];
  return (
    <>
      <PagedRows
        records={{ ...records, list }}
        {...useSectionRows({ of: results, columns, card, commandsOf })}
        {...{ url, state, timezone }}
      />
      <Paging records={records} />
    </>
  );
}
