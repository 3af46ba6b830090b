import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { InventoriesBox } from "./InventoriesBox.tsx";

export const cards: PersonCardPart[] = [
  {
    after: { users: "note" },
    afterInColumn: "tags",
    reads: "inventories",
    draw: (person) => (
      <InventoriesBox
        list={("inventories" in person && person.inventories) || []}
        returnTo={`/users/${person.id}`}
        returnToTitle="users:pages.info.goBackButtonTitleSingle"
      />
    ),
  },
];
