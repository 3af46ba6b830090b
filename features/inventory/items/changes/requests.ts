import type { Id } from "#common/api.ts";
import type { Inventory } from "#common/records/inventory.ts";
import { patch } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { inventories } from "../../store.ts";

type StateChange = { state: Inventory["state"]; note: string };
/** Also sets the status and the holder: the item is handed out, returned or archived. */
type Assignment = StateChange & { status: Inventory["status"]; userId: Id | null };
type ItemChange = {
  id: Id;
  /** Time of the last change that the user has seen. */
  baseVersion: string;
  body: StateChange | Assignment;
};

const { relations } = inventories.store;

export const { useRequests: useItemChanges } = declareRequests(
  "inventory.changes",
  {
    /** The service distinguishes these requests from those of the item's form by `user_id` in the body or by `change` in the query. */
    update: ({ id, baseVersion, body }: ItemChange) =>
      "status" in body
        ? patch(["inventories", id], { user_id: body.userId ?? "", ...body }, { params: { relations: relations.item }, baseVersion })
        : patch(["inventories", id], body, { params: { relations: relations.item, change: "state" }, baseVersion }),
  },
  {
    successMessages: { update: ({ entities, result }) => String(entities.inventory?.[result]?.name ?? "") },
    // stores the response for the section's worker, which shows its message
    showMessage: (response) => inventories.store.item.actions.touchResponse(response),
  },
);
