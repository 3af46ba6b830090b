/*
 * Configures the shared list page for the schemas store, with table columns and a compact card as
 * two views of the same entries, and keeps the URL in step with the list's state.
 */
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { schemas, type SchemaEntry } from "../store.ts";
import { useQueryInUrl } from "./useQueryInUrl.ts";

const columns: RecordColumn<SchemaEntry>[] = [nameColumn({ width: { xs: "1fr", md: "40fr" } }), updatedColumn({ md: "16fr" })];

/**
 * Kept outside `card` so that the cards share one object instead of getting a new one each time.
 */
const noDetails = {};
const card = ({ name, updatedAt, createdAt }: SchemaEntry): CardListEntry => ({
  name,
  content: <CardDetails of="analytics.schemas" details={noDetails} date={updatedAt || createdAt} />,
});

/** Lists the schemas for reports. */
export function SchemasListPage() {
  useQueryInUrl(schemas.hooks.useList());
  return <RecordListPage of={schemas} columns={columns} card={card} />;
}
