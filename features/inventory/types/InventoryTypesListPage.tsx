import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardFacts } from "#kit/section/CardFacts.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { inventoryTypes, type InventoryTypeEntry } from "../store.ts";

const Name = ({ name }: InventoryTypeEntry) => <OverflowText className="font-semibold text-ink">{name}</OverflowText>;

const columns: RecordColumn<InventoryTypeEntry>[] = [
  { title: "name", name: "name", type: "text", width: "2fr", noTypography: true, content: (type) => <Name {...type} /> },
  { title: "inventoriesCount", type: "text", width: { md: "1fr" }, content: ({ inventoriesCount = 0 }) => inventoriesCount },
  { title: "updated", name: "updated_at", type: "date", width: { lg: "180px" }, content: ({ updatedAt }) => updatedAt },
];

const card = (type: InventoryTypeEntry): CardListEntry => ({
  name: <Name {...type} />,
  content: <CardFacts of="inventory.types" facts={{ inventoriesCount: type.inventoriesCount ?? 0 }} date={type.updatedAt} />,
});

export const InventoryTypesListPage = () => <RecordListPage of={inventoryTypes} columns={columns} card={card} />;
