/*
 * Connects the candidate store to the shared people list. The chosen view and the user's read
 * permissions decide which columns and which mobile card are built, and both go to
 * `PeopleListPage` with the records, filters, tools and commands. The view is kept as a session
 * value, and changing it also resets the sort order.
 */
import { ContactCardRegular, GridRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { declareSessionValue } from "#core/state/sessionValue.ts";
import { withPersonFilters } from "#kit/person/peopleExtensions.ts";
import { PeopleListPage } from "#kit/person/PeopleListPage.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { useListTools } from "#kit/section/useListTools.ts";
import { useNameSortField } from "../names.ts";
import { candidates, useCandidatesList, type CandidateEntry } from "../store.ts";
import { useCandidateCommands } from "../useCandidateCommands.tsx";
import { useCanRead } from "../useCanRead.ts";
import type { CandidatesListView } from "../vocabulary.ts";
import { cardOf } from "./cards.tsx";
import { columnsOf } from "./columns.tsx";

const views = [
  { value: "main", icon: GridRegular },
  { value: "contacts", icon: ContactCardRegular },
] satisfies { value: CandidatesListView; icon: unknown }[];
/**
 * Declared at module level, so the key is registered once and not on each render; "main" applies
 * until another view is chosen.
 */
const useView = declareSessionValue<CandidatesListView>("candidates.view", "main");
/**
 * Built once, outside the component, so the panel keeps its identity between renders. The filter
 * definitions are behind a dynamic import.
 */
const filters = filterPanel(
  candidates,
  withPersonFilters("candidates", () => import("./CandidatesFilters.tsx")),
);
const pageOf = ({ id }: CandidateEntry) => `/candidates/${id}`;

/** Lists the candidates. */
export function CandidatesListPage() {
  const canRead = useCanRead();
  const records = useCandidatesList();
  const [view, setView] = useView();
  const nameField = useNameSortField();
  const commandsOf = useCandidateCommands("list");
  const tools = useListTools(candidates, records);

  // The cards need both flags, but the columns need only `showTags`: the vacancy column carries
  // its own permission keys in `needs`.
  const [showTags, showHirings] = [canRead("tags"), canRead("linkedVacancies")];
  const columns = useMemo(() => columnsOf(view, showTags), [view, showTags]);
  // `cardOf` returns a new function on each call, so the memo keeps it stable. The dependencies
  // are the two flags, because the object that holds them is new on every render.
  const card = useMemo(() => cardOf(view, { showTags, showHirings }), [view, showTags, showHirings]);

  // Sorting by status shows why the order is reset: the "contacts" view has no status column, so
  // the user could neither see nor change that order there.
  function selectView(next: CandidatesListView) {
    setView(next);
    // the list may be sorted by a column that only the previous view has
    records.updateOrder({ field: "updated_at", direction: "desc" });
  }
  return (
    <PeopleListPage
      of={candidates}
      {...{ records, columns, card, commandsOf, filters, tools, views, view, nameField }}
      onView={selectView}
      url={pageOf}
    />
  );
}
