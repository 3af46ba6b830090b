import type { Id } from "#common/api.ts";
import { lazyNamed } from "#core/lazy.ts";
import type { PersonFormCardPart } from "#kit/person/form/parts.ts";
import type { Person, PersonCardPart } from "#kit/person/peopleParts.ts";
import { InventoriesBox } from "./InventoriesBox.tsx";

const thingsOf = (person: Person) => ("inventories" in person && person.inventories) || [];

export const cards: PersonCardPart[] = [
  {
    of: { users: 26 },
    // on wide screens after the tags
    at: 13,
    reads: "inventories",
    draw: (person) => (
      <InventoriesBox list={thingsOf(person)} returnTo={`/users/${person.id}`} returnToTitle="users:pages.info.goBackButtonTitleSingle" />
    ),
  },
];

const Things = lazyNamed(() => import("./pickers.tsx"), "InventoryMultiSelectField");

export const formCards: PersonFormCardPart[] = [
  {
    of: { users: 12, profile: 8 },
    title: "inventory:components.inventoriesBox.title",
    members: ["inventories"],
    isShown: ({ may, can }) => may("inventories") && can("inventories.module.read"),
    holds: { inventories: { empty: [], of: (person) => thingsOf(person).map(({ id }) => id), isUnique: true } },
    Content: () => <Things name="inventories" label="" fullWidthOptions markDirty />,
    toBody: ({ inventories }: { inventories?: Id[] }) => ({ inventoriesIds: inventories }),
  },
];
