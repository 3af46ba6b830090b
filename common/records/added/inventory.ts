/*
 * Adds inventory to users through its `userId` link, and to files through a many-to-many relation.
 */
import { extend, links, many } from "../../record.ts";
import { file } from "../file.ts";
import { user } from "../user.ts";

/** Inventory assigned to an employee. */
export const userInventories = extend(user, { inventories: many("inventory", "userId") });
/**
 * "files" is the property on the inventory's side of this relation.
 */
export const fileInventories = extend(file, { inventories: links("inventory", "files") });

declare module "../../record.ts" {
  interface Extensions {
    userInventories: typeof userInventories;
    fileInventories: typeof fileInventories;
  }
}
