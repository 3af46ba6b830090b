/*
 * Shows the list of test results, with columns, cards and menu commands defined in neighbouring
 * modules. The permission checks decide per viewer which parts of the list are active.
 */
import { useCan } from "#core/session/useAuth.ts";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage } from "#kit/section/RecordListPage.tsx";
import { results } from "../store.ts";
import { card, columns } from "./rows.tsx";
import { useCanOpenResult, useResultCommands } from "./useResultCommands.tsx";

const filters = filterPanel(results, () => import("./ResultsFilters.tsx"));

/** Lists all test results that the user may see, including their own. */
export function ResultsListPage() {
  // Without this permission the list gets no filter panel at all.
  const canFilter = useCan()("quizzes.information.candidates.results.read");
  return (
    <RecordListPage
      of={results}
      columns={columns}
      card={card}
      filters={canFilter ? filters : undefined}
      commands={useResultCommands("list")}
      canOpen={useCanOpenResult()}
    />
  );
}
