/*
 * Defines how the list of items looks, as table columns for wide screens and as cards, and passes
 * both to the generic list page. Name, type and the coloured status line are built by the same
 * helpers in both layouts, so a change to them affects the two at once. Filters and item commands
 * are supplied from their own modules.
 */
import { useTranslation } from "react-i18next";
import { statusWidth } from "#kit/list/columns.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { updatedColumn } from "#kit/section/usualColumns.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { inventories, type InventoryEntry } from "../store.ts";
import { useItemCommands } from "./changes/useItemCommands.tsx";
import { inventoryStatusStyles } from "../statusStyles.ts";
import { StateBadge, StatusBadge } from "./StateBadge.tsx";

/**
 * Gives the line the colour of the item's status. Servers can omit the status; the result is then
 * undefined instead of a failed style lookup.
 */
const markerOf = ({ status }: InventoryEntry) => status && { color: inventoryStatusStyles[status].color };

const Name = ({ name, type }: InventoryEntry) => (
  <span className="block min-w-0 leading-4">
    <OverflowText className="font-semibold text-ink">{name}</OverflowText>
    <OverflowText className="text-xs text-muted">{type?.name}</OverflowText>
  </span>
);

/** An item's `status` is whether it is available, its `state` is whether it works. */
const columns: RecordColumn<InventoryEntry>[] = [
  {
    title: "name",
    name: "name",
    type: "text",
    width: { xs: "1fr", lg: "34fr" },
    className: "py-1",
    noTypography: true,
    line: markerOf,
    content: (item) => <Name {...item} />,
  },
  {
    title: "usedBy",
    type: "text",
    width: { lg: "24fr" },
    noTypography: true,
    // An item without a holder has no `user`, which leaves the cell empty.
    content: ({ user }) => <OverflowText className="font-semibold text-ink">{user?.name}</OverflowText>,
  },
  {
    title: "status",
    name: "status",
    type: "text",
    width: { lg: statusWidth },
    content: ({ status }) => <StatusBadge status={status} showsName />,
  },
  { title: "state", type: "text", width: { lg: "120px" }, content: ({ state }) => <StateBadge state={state} showsName /> },
  updatedColumn({ "2xl": "16fr" }),
];

/**
 * Shows on a card what the table has in separate columns. The state is checked before it is
 * translated, as a missing one would otherwise produce the key
 * `inventory:constants.state.undefined`.
 */
function Details({ state, user, updatedAt }: InventoryEntry) {
  const { t } = useTranslation("inventory");
  return (
    <CardDetails
      of="inventory"
      details={{ state: state && t(`inventory:constants.state.${state}`), usedBy: user?.name }}
      date={updatedAt}
    />
  );
}
/**
 * The badge gets no `showsName`, so a card shows the state as an icon with a tooltip, while the
 * table column writes the name out.
 */
const card = (item: InventoryEntry): CardListEntry => ({
  name: <Name {...item} />,
  icon: <StateBadge {...item} />,
  line: markerOf(item),
  content: <Details {...item} />,
});

/**
 * The import sits in a callback, so this page has no static dependency on the filter fields and
 * their pickers.
 */
const filters = filterPanel(inventories, () => import("./filters.tsx"));

/** Lists the company's items and their holders. */
export const InventoryListPage = () => (
  <RecordListPage of={inventories} columns={columns} card={card} filters={filters} commands={useItemCommands("list")} />
);
