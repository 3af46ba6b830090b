/*
 * Connects the store of assigned processes with the columns and cards of `rows.tsx`. The list
 * itself needs no permission here, but its filters require `processes.module.read`.
 */
import { useCan } from "#core/session/useAuth.ts";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage } from "#kit/section/RecordListPage.tsx";
import { assignedProcesses } from "../store.ts";
import { card, columns } from "./rows.tsx";

/**
 * The filters are passed as an import function, so their module is requested only when that
 * function is called.
 */
const filters = filterPanel(assignedProcesses, () => import("./ProcessesFilters.tsx"));

/** Lists the processes assigned to employees, including completed ones. */
export function ProcessesAssignedListPage() {
  const canFilter = useCan()("processes.module.read");
  return <RecordListPage of={assignedProcesses} columns={columns} card={card} filters={canFilter ? filters : undefined} />;
}
