/**
 * Merges the inventory keys into `Permissions`; only "inventories" becomes an `Area`, its types do
 * not.
 */
export {};

declare module "./index.ts" {
  interface Permissions {
    inventories: "inventories.module.read" | "inventories.module.write" | "inventories.types.read" | "inventories.types.write";
  }
}
