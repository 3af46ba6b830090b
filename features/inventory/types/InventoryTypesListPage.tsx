/*
 * Lists the types of items as table columns or as cards. Both forms draw on the same record and
 * show the name, the number of items and the date of the last update.
 */
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { inventoryTypes, type InventoryTypeEntry } from "../store.ts";

/**
 * A type that arrives without a count shows 0 rather than an empty cell.
 */
const columns: RecordColumn<InventoryTypeEntry>[] = [
  nameColumn({ width: "2fr" }),
  { title: "inventoriesCount", type: "text", width: { md: "1fr" }, content: ({ inventoriesCount = 0 }) => inventoriesCount },
  updatedColumn({ lg: "180px" }),
];

/**
 * `??` replaces only a missing count, so a real 0 passes through unchanged.
 */
const card = (type: InventoryTypeEntry): CardListEntry => ({
  name: type.name,
  content: <CardDetails of="inventory.types" details={{ inventoriesCount: type.inventoriesCount ?? 0 }} date={type.updatedAt} />,
});

export const InventoryTypesListPage = () => <RecordListPage of={inventoryTypes} columns={columns} card={card} />;
