import type { Id } from "#common/api.ts";
import type { Inventory } from "#common/records/inventory.ts";
import { patch } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { inventories } from "../../store.ts";

type Said = { state: Inventory["state"]; note: string };
/** What became of an item, and who has it now. */
type Assignment = Said & { status: Inventory["status"]; userId: Id | null };
type ItemChange = {
  id: Id;
  /** When the item was last changed, as the user saw it. */
  over: string;
  said: Said | Assignment;
};

const { relations } = inventories.store;

export const { useRequests: useItemChanges } = declareRequests(
  "inventory.changes",
  {
    /** What the dialogs send. The service knows them by a member of the body, and by one of the address. */
    update: ({ id, over, said }: ItemChange) =>
      "status" in said
        ? patch(["inventories", id], { user_id: said.userId ?? "", ...said }, { params: { relations: relations.item }, over })
        : patch(["inventories", id], said, { params: { relations: relations.item, change: "state" }, over }),
  },
  {
    tells: { update: ({ entities, result }) => String(entities.inventory?.[result]?.name ?? "") },
    // the worker of the items has the words
    tell: (response) => inventories.store.item.actions.touchResponse(response),
  },
);
