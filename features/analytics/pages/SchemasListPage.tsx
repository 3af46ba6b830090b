import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { schemas, type SchemaEntry } from "../store.ts";

const columns: RecordColumn<SchemaEntry>[] = [
  { title: "name", name: "name", type: "text", width: { xs: "1fr", lg: "40fr" }, content: ({ name }) => name },
  {
    title: "updated",
    name: "updated_at",
    type: "date",
    width: { lg: "16fr" },
    content: ({ updatedAt, createdAt }) => updatedAt || createdAt,
  },
];

/** All that reports can be made of. */
export const SchemasListPage = () => <RecordListPage of={schemas} columns={columns} card={({ name }) => ({ name })} />;
