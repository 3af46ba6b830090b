import type { Id } from "#common/api.ts";
import { inventory, inventoryHistory, type Inventory } from "#common/records/inventory.ts";
import type { Call } from "../../engine/call.ts";
import type { Values } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { broadcastChange } from "../../engine/writing.ts";

const notAvailableMessage = {
  en: "Only an available item can be handed out, and somebody has changed this one",
  ua: "Видати можна лише доступний інвентар, а цей хтось уже змінив",
  ru: "Выдать можно только доступный инвентарь, а этот кто-то уже изменил",
};

type ItemState = Pick<Inventory, "status" | "state" | "userId">;

/** Removes the holder of an item that is not in use. An item in use must have a holder, and only available items can get a new one. */
export function applyHolder(values: Values<typeof inventory>, previous?: ItemState): void {
  const { status, userId } = { ...previous, ...values };
  if (status !== "inUse") {
    values.userId = null;
    return;
  }
  if (!userId) throw invalidFields({ userId: "required" });
  const hasSameHolder = previous?.status === "inUse" && previous.userId === userId;
  if (previous && !hasSameHolder && previous.status !== "available") throw invalidFields({ userId: notAvailableMessage });
}

const isSame = (one: ItemState, other: ItemState) =>
  one.status === other.status && one.state === other.state && one.userId === other.userId;

/** Adds a change to the item's history. Notes are always stored, even without other changes. */
export function addItemHistory(
  { store, person, now }: Call,
  before: ItemState,
  { id, status, state, userId }: Inventory,
  note?: unknown,
): void {
  if (isSame(before, { status, state, userId }) && !note) return;
  store.insert(inventoryHistory, {
    inventoryId: id,
    userId: person.id,
    status,
    state,
    note: note ? String(note) : null,
    changeDate: now.toISOString(),
  });
}

function changeHolder(call: Call, item: Inventory, values: Pick<Inventory, "status" | "userId">): void {
  const { store } = call;
  store.update(inventory, item.id, values);
  addItemHistory(call, item, { ...item, ...values });
  broadcastChange(call, store.kinds.get(inventory.kind) as Resource, item.id);
}

/** Assigns the items listed in a form to an employee. New ones must be available; those no longer listed become available. */
export function assignItems(call: Call, userId: Id, sent: unknown): void {
  if (!Array.isArray(sent)) throw invalidFields({ inventories: "list" });
  const { store, person } = call;
  const requestedIds = new Set<unknown>(sent);
  const currentItems = store.find(inventory, "userId = ?", userId);
  for (const item of currentItems) if (!requestedIds.has(item.id)) changeHolder(call, item, { status: "available", userId: null });
  const currentIds = new Set<unknown>(currentItems.map(({ id }) => id));
  for (const id of requestedIds) {
    if (currentIds.has(id)) continue;
    const item = typeof id === "string" && person.can("inventories.module.read") ? store.get(inventory, id) : undefined;
    if (!item) throw invalidFields({ inventories: "unknown" });
    if (item.status !== "available" || item.state !== "ok") throw invalidFields({ inventories: notAvailableMessage });
    changeHolder(call, item, { status: "inUse", userId });
  }
}

/** Makes the items of deleted employees available. */
export function releaseItemsOfDeleted(call: Call): void {
  for (const item of call.store.find(inventory, "userId IS NULL AND status = 'inUse'"))
    changeHolder(call, item, { status: "available", userId: null });
}
