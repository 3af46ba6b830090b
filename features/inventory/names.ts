import type { SectionNames } from "#kit/section/names.ts";

// Names shared by the sections' descriptors and stores.

/** Items of the company. */
export const itemsNames = {
  key: "inventory",
  title: "inventory:navMenu.list",
  module: "hr",
  permissions: { read: "inventories.module.read", write: "inventories.module.write" },
} as const satisfies SectionNames;

/** Types of items, which define their fields. */
export const typesNames = {
  key: "inventory.types",
  param: "typeId",
  module: "hr",
  permissions: { read: "inventories.types.read", write: "inventories.types.write" },
} as const satisfies SectionNames;
