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

const details = ["type", "user", "field_values"];

export const { useRequests: useItemChanges } = declareRequests(
  "inventory.changes",
  {
    /**
     * The service distinguishes these requests from those of the item's form, whose note is that of the item, by `user_id` or by the first
     * relation.
     */
    update: ({ id, baseVersion, body }: ItemChange) =>
      "status" in body
        ? patch(
            ["inventories", id],
            { user_id: body.userId ?? "", ...body },
            { params: { relations: [...details, "histories"] }, baseVersion },
          )
        : patch(["inventories", id], body, { params: { relations: ["histories", ...details] }, baseVersion }),
  },
  {
    successMessages: { update: ({ entities, result }) => String(entities.inventory![result]!.name) },
    // stores the response for the section's worker, which shows its message
    showMessage: (response) => inventories.store.item.actions.touchResponse(response),
  },
);
