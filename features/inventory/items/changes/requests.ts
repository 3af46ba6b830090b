import type { Id } from "#common/api.ts";
import type { Inventory } from "#common/records/inventory.ts";
import { patch } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { inventories } from "../../store.ts";

type Said = { state: Inventory["state"]; note: string };
/** The new status of an item and its holder. */
type Assignment = Said & { status: Inventory["status"]; userId: Id | null };
type ItemChange = {
  id: Id;
  /** Time of the item's last change known to the user. */
  over: string;
  said: Said | Assignment;
};

const { relations } = inventories.store;

export const { useRequests: useItemChanges } = declareRequests(
  "inventory.changes",
  {
    /** The service identifies the dialog's request by a property of the body, and by one of the address. */
    update: ({ id, over, said }: ItemChange) =>
      "status" in said
        ? patch(["inventories", id], { user_id: said.userId ?? "", ...said }, { params: { relations: relations.item }, over })
        : patch(["inventories", id], said, { params: { relations: relations.item, change: "state" }, over }),
  },
  {
    tells: { update: ({ entities, result }) => String(entities.inventory?.[result]?.name ?? "") },
    // the items' worker shows the messages
    tell: (response) => inventories.store.item.actions.touchResponse(response),
  },
);
