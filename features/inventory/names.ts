import type { SectionNames } from "#kit/section/names.ts";

/** Names of the section with the company's items, for its descriptor and store. */
export const itemsNames = {
  key: "inventory",
  title: "inventory:navMenu.list",
  module: "hr",
  permissions: { read: "inventories.module.read", write: "inventories.module.write" },
} as const satisfies SectionNames;

/** Names of the section with the types of items. */
export const typesNames = {
  key: "inventory.types",
  param: "typeId",
  module: "hr",
  permissions: { read: "inventories.types.read", write: "inventories.types.write" },
} as const satisfies SectionNames;
