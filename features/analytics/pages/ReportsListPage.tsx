import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { reports, type ReportEntry } from "../store.ts";

const columns: RecordColumn<ReportEntry>[] = [
  { title: "name", name: "name", type: "text", width: { xs: "1fr", lg: "40fr" }, content: ({ name }) => name },
  {
    title: "updated",
    name: "updated_at",
    type: "date",
    width: { lg: "16fr" },
    content: ({ updatedAt, createdAt }) => updatedAt || createdAt,
  },
];

/** What was ever counted. */
export const ReportsListPage = () => <RecordListPage of={reports} columns={columns} card={({ name }) => ({ name })} />;
