import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardFacts } from "#kit/section/CardFacts.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { schemas, type SchemaEntry } from "../store.ts";

const columns: RecordColumn<SchemaEntry>[] = [
  {
    title: "name",
    name: "name",
    type: "text",
    width: { xs: "1fr", md: "40fr" },
    noTypography: true,
    content: ({ name }) => <OverflowText className="font-semibold text-ink">{name}</OverflowText>,
  },
  {
    title: "updated",
    name: "updated_at",
    type: "date",
    width: { md: "16fr" },
    content: ({ updatedAt, createdAt }) => updatedAt || createdAt,
  },
];

const noFacts = {};
const card = ({ name, updatedAt, createdAt }: SchemaEntry): CardListEntry => ({
  name,
  content: <CardFacts of="analytics.schemas" facts={noFacts} date={updatedAt || createdAt} />,
});

/** All that reports can be made of. */
export const SchemasListPage = () => <RecordListPage of={schemas} columns={columns} card={card} />;
