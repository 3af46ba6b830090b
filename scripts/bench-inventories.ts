/*
 * Fills the inventory up to a given size, with properties derived from the index of each item. The
 * items are inserted one by one, then two SQL statements add their field values and options by
 * joining the items with the blocks of their type. If there are already enough items, nothing is
 * added.
 */
import type { Id } from "#common/api.ts";
import { inventory, inventoryStates } from "#common/records/inventory.ts";
import { hour } from "#server/engine/clock.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Adds inventory items until there are `count`. A third of them are assigned. */
export function insertInventories(store: Store, count: number): void {
  const ids = (sql: string) => store.all<{ id: Id }>(sql).map(({ id }) => id);
  const types = ids("SELECT id FROM inventoryType WHERE name IN ('Access card', 'Headphones')");
  const people = ids("SELECT id FROM user LIMIT 5000");
  // Also marks where the new items begin: the statements below take those with a `_row` above it.
  // This fits as long as the existing items are numbered from 1 to `total`.
  const total = store.first<{ existingCount: number }>("SELECT count(*) AS existingCount FROM inventory")!.existingCount;
  for (let index = total; index < count; index += 1) {
    // Items are half an hour apart, so index 3 is created at 01:30.
    const createdAt = new Date(Date.UTC(2020, 0, 1) + (index * hour) / 2).toISOString();
    const isAssigned = index % 3 === 0;
    // Applies only to unassigned items: index 5 is archived, but index 9 is in use because it is
    // divisible by 3.
    const unassignedStatus = index % 4 === 1 ? "archived" : "available";
    const isDefective = index % 11 === 5;
    // The factor scatters the names, so that their order differs from the order of creation. With
    // a count of 10,000, the indexes 1 and 2 get the numbers 7919 and 5838.
    store.insert(inventory, {
      name: `Картка ${(index * 7919) % count}`,
      typeId: types[index % types.length]!,
      status: isAssigned ? "inUse" : unassignedStatus,
      state: inventoryStates[isDefective ? 1 + (index % 2) : 0]!,
      userId: isAssigned ? people[(index * 13) % people.length]! : null,
      createdAt,
      updatedAt: createdAt,
    });
  }
  // Every item has a row per field and option of its type.
  const insertRows = ({ table, columns, values, source }: Record<"table" | "columns" | "values" | "source", string>) =>
    store.exec(`
        INSERT INTO ${table} (id, createdAt, updatedAt, inventoryId, ${columns})
        SELECT lower(hex(randomblob(16))), item.createdAt, item.updatedAt, item.id, ${values} FROM ${source} AS source
        JOIN inventoryTypeBlock AS block ON block.id = source.blockId JOIN inventory AS item ON item.typeId = block.inventoryTypeId
        WHERE item._row > ${total}`);
  insertRows({
    table: "inventoryFieldValue",
    columns: "inventoryTypeBlockFieldId, value",
    values: "source.id, 'C7-' || item._row",
    source: "inventoryTypeBlockField",
  });
  // The remainder depends on the item alone, so its options are either all selected or all not.
  insertRows({
    table: "inventoryValueOption",
    columns: "entityId, entityType, selected",
    values: "source.id, 'block_options', item._row % 2",
    source: "inventoryTypeBlockOption",
  });
}
