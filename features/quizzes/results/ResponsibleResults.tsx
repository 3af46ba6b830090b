import { useCallback, useMemo } from "react";
import { quizResult } from "#common/records/quizResult.ts";
import { declareList } from "#core/entity/lists.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { PagedRows, Paging } from "#kit/list/ListPage.tsx";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { useSectionRows } from "#kit/section/SectionList.tsx";
import { results, type ResultEntry } from "../store.ts";
import { card, columns } from "./rows.tsx";
import { useCanOpenResult, useResultCommands } from "./useResultCommands.tsx";

const useResponsibleResults = declareList({
  key: "quizzes.responsible",
  path: "/quizzes/results",
  record: quizResult,
  relations: ["candidate", "user.position", "quiz"],
  paged: true,
  initial: { orderBy: "status", orderDir: "asc", filters: { responsible: true } },
});

/** Lists the results of tests that the user is responsible for. `state` is the navigation state for the back button of a result. */
export function ResponsibleResults({ state }: { state?: unknown }) {
  const records = useResponsibleResults({ autoload: true });
  const { id: viewerId } = useAuth();
  const { timezone } = useTimezone();
  const canOpen = useCanOpenResult();
  const commandsOf = useRecordCommands(results, { extraCommands: useResultCommands("list") });
  const url = useCallback((result: ResultEntry) => (canOpen(result) ? `${results.url}/${result.id}` : undefined), [canOpen]);
  // which results the user can open depends on this property, which not every server includes in lists
  const list = useMemo(
    () => (records.list as ResultEntry[]).map((result) => ({ ...result, responsible: [{ id: viewerId!, name: "" }] })),
    [records.list, viewerId],
  );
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
