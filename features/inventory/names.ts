import type { SectionNames } from "#kit/section/names.ts";

// What the sections go by: said once, for their descriptors and for their stores.

/** The company's things. */
export const itemsNames = {
  key: "inventory",
  title: "inventory:navMenu.list",
  module: "hr",
  permissions: { read: "inventories.module.read", write: "inventories.module.write" },
} as const satisfies SectionNames;

/** What the company wants to know of them. */
export const typesNames = {
  key: "inventory.types",
  param: "typeId",
  module: "hr",
  permissions: { read: "inventories.types.read", write: "inventories.types.write" },
} as const satisfies SectionNames;
