/*
 * Pairs each inventory permission with a short title and a longer explanation. The four keys
 * repeat the permission strings of `names.ts`, so a permission renamed there has to be renamed
 * here too.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

export const rolesBlock = permissionsTexts<"inventories">("Inventories", {
  "inventories.module.read": ["Inventory, view", "Access to the List page in the Inventory block and information about the inventory."],
  "inventories.types.read": ["Inventory, view types", "Access to the Types page in the Inventory block and information about types."],
  "inventories.module.write": ["Inventory, create / edit / delete", "Ability to create, edit, delete inventory."],
  "inventories.types.write": ["Inventory, create / edit / delete types", "Ability to create, edit, delete inventory types."],
});
