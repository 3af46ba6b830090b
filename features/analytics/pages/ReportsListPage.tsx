/*
 * Configures the common list page for reports: columns for the table, a card for each entry, and a
 * filter panel. Both layouts take the style and the text of a status from the same two helpers, so
 * they agree. The configuration is built once at module level, and the page component itself only
 * connects the list with the URL.
 */
import { useTranslation } from "react-i18next";
import { statusWidth } from "#kit/list/columns.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { reports, type ReportEntry } from "../store.ts";
import { analyticsReportStatusStyles } from "./status.ts";
import { useQueryInUrl } from "./useQueryInUrl.ts";

/**
 * Returns a function so that the hook is called once and the text can then be made for a report. A
 * report without a status gets no text.
 */
function useStatusText() {
  const { t } = useTranslation("analytics.reports");
  return ({ status }: ReportEntry) => status && t(`analytics.reports:pages.list.columnText.status.${status}`);
}
/**
 * It calls a hook, so it has to be rendered as an element, as the status column does, and not
 * called as a plain function.
 */
const Status = (report: ReportEntry) => <StatusText {...analyticsReportStatusStyles[report.status]}>{useStatusText()(report)}</StatusText>;
/**
 * A report without an update time shows its creation time.
 */
const ReportDetails = (report: ReportEntry) => (
  <CardDetails of="analytics.reports" details={{ status: useStatusText()(report) }} date={report.updatedAt || report.createdAt} />
);

/**
 * Used by the name column and by the card, which mark a report by its status in the same way.
 */
const line = ({ status }: ReportEntry) => analyticsReportStatusStyles[status];

const columns: RecordColumn<ReportEntry>[] = [
  nameColumn({ width: { xs: "1fr", md: "40fr" }, line }),
  { title: "status", name: "status", type: "text", width: { md: statusWidth }, content: (report) => <Status {...report} /> },
  updatedColumn({ lg: "16fr" }),
];

const card = (report: ReportEntry): CardListEntry => ({
  name: report.name,
  line: line(report),
  content: <ReportDetails {...report} />,
});

/**
 * The filters are passed as an import function, so their code is not part of this module.
 */
const filters = filterPanel(reports, () => import("../reports/filters.ts"));

/** Lists all reports. */
export function ReportsListPage() {
  useQueryInUrl(reports.hooks.useList());
  return <RecordListPage of={reports} columns={columns} card={card} filters={filters} />;
}
