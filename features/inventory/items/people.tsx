/*
 * Adds a card with a person's items to the pages of people, and passes it the path back to that
 * person.
 */
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { InventoriesBox } from "./InventoriesBox.tsx";

export const cards: PersonCardExtension[] = [
  {
    after: { users: "note" },
    afterInColumn: "tags",
    property: "inventories",
    // People without the `inventories` property get an empty list.
    render: (person) => (
      <InventoriesBox
        list={("inventories" in person && person.inventories) || []}
        returnTo={`/users/${person.id}`}
        returnToTitle="users:pages.info.goBackButtonTitleSingle"
      />
    ),
  },
];
