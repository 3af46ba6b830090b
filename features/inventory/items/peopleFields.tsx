/*
 * Adds a card to the forms of people in which items are assigned to them. The form holds only the
 * ids of the items, which are sent under another name.
 */
import type { Id } from "#common/api.ts";
import type { PersonFormCardExtension } from "#kit/person/form/formExtensions.ts";
import { InventoryMultiSelectField } from "./pickers.tsx";

export const formCards: PersonFormCardExtension[] = [
  {
    after: { users: "children", profile: "children" },
    title: "inventory:components.inventoriesBox.title",
    properties: ["inventories"],
    // Both permissions are needed: to edit this property and to read items.
    isShown: ({ canEdit, can }) => canEdit("inventories") && can("inventories.module.read"),
    values: {
      inventories: {
        empty: [],
        of: (person) => (("inventories" in person && person.inventories) || []).map(({ id }) => id),
        // an item has only one holder, so copies of an employee start without items
        isUnique: true,
      },
    },
    Content: () => <InventoryMultiSelectField name="inventories" label="" fullWidthOptions markDirty />,
    // The form's `inventories` becomes `inventoriesIds` in the request.
    toBody: ({ inventories }: { inventories?: Id[] }) => ({ inventoriesIds: inventories }),
  },
];
