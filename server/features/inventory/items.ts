import { fileInventories, userInventories } from "#common/records/added/inventory.ts";
import { inventory, inventoryFieldValue, inventoryHistory, inventoryValueOption, type Inventory } from "#common/records/inventory.ts";
import { widgetFilters } from "#common/widgetFilters.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import { readField } from "../../engine/data/change.ts";
import { pick } from "../../engine/data/kind.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Feature } from "../../engine/feature.ts";
import { oneOf } from "../../engine/filters.ts";
import { HttpError } from "../../engine/httpError.ts";
import { listResponse } from "../../engine/records.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import { broadcastUser, currentOrReferencedUsers } from "../users/public.ts";
import { countRoutes } from "../dashboard/public.ts";
import { assignItems, addItemHistory, applyHolder, releaseItemsOfDeleted } from "./holders.ts";
import { writeValues } from "./itemValues.ts";

const read = "inventories.module.read";

/** Checks for a request of the dialog that hands out or returns an item. Only that one contains "user_id". */
const isAssigning = ({ body }: Call) => "user_id" in body;
/** The dialog that only changes the state can send the same body as the item's form, but it requests the history first. */
const isDialog = (call: Call) => isAssigning(call) || call.query.names("relations")[0] === "histories";

const properties = ["name", "note", "status", "state", "userId", "files", "fields", "options"];

/** Reads a form. Notes of dialogs belong to the history, and the type of an item cannot change. */
function readBody(body: Row, call: Call, item?: Inventory): Row {
  if (!item) return pick(body, [...properties, "typeId"]);
  if (!isDialog(call)) return pick(body, properties);
  const { note, ...values } = pick(body, ["status", "state", "userId", "note"]);
  return { ...values, historyNote: readField("note", inventoryHistory.fields.note, note) };
}

/** Lists include values only on request, because items can have dozens. */
function listRoute(items: Resource): Route {
  const listed = { ...items, included: [] };
  return userRoute("GET", "/inventories", (call) => listResponse(call, listed));
}

/** Options for the widget that counts items, by default without archived ones. */
const countOptions = { permission: read, filters: widgetFilters.inventoryCount, defaultFilters: ["status=available,inUse"] } as const;

const items = resource({
  path: "/inventories",
  record: inventory,
  permissions: { read, write: "inventories.module.write" },
  orderBy: ["name", "status", "updated_at"],
  indexes: [
    ["userId", "status"],
    ["state", "status"],
  ],
  filters: { typeIds: oneOf("typeId"), userIds: oneOf("userId"), status: oneOf("status"), state: oneOf("state") },
  fieldAliases: { inventoryTypeId: "typeId" },
  // On profiles, only the names of items are public.
  whenIncluded: { toPublic: (item) => pick(item, ["id", "name", "createdAt", "updatedAt"]) },
  routes: (kind) => [listRoute(kind), ...countRoutes("/inventories/widgets", kind, countOptions)],
  included: ["fieldValues", "valueOptions"],
  properties: { fieldValues: { read }, valueOptions: { read } },
  rows: [{ record: inventoryFieldValue }, { record: inventoryValueOption }, { record: inventoryHistory, included: ["user"] }],
  extraProperties: ["fields", "options", "historyNote"],
  readBody,
  check(call, { values }, existing) {
    // The dialog always changes the status. If the item has the new status already, a colleague has changed it.
    if (existing && isAssigning(call) && values.status === existing.status) throw new HttpError(422, "outdated");
    applyHolder(values, existing);
  },
  inTransaction(call, { id, before, change, body = {} }) {
    if (!change) return;
    const item = call.store.get(inventory, id)!;
    writeValues(call.store, item, body);
    if (before) addItemHistory(call, before, item, body.historyNote);
  },
  beforeCommit(call, { id, before }) {
    // Profiles show the names of their items.
    const item = call.store.get(inventory, id);
    if (before && item && before.userId === item.userId && before.name === item.name) return;
    for (const person of new Set([before?.userId, item?.userId])) if (person) broadcastUser(call, person);
  },
});

/** Inventory items and their holders. */
export const inventoryItems: Feature = {
  ...items,
  extensions: [
    {
      extension: userInventories,
      filters: {
        orWithThings: currentOrReferencedUsers((_, { person }) =>
          person.can(read) ? { sql: "SELECT userId FROM inventory", values: [] } : undefined,
        ),
      },
      extraProperties: ["inventories"],
      inTransaction(call, { id, change, body }) {
        if (!change) releaseItemsOfDeleted(call);
        else if (body?.inventories !== undefined) assignItems(call, id, body.inventories);
      },
    },
    { extension: fileInventories, properties: { inventories: { read } } },
  ],
};
