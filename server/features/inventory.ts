import type { Feature } from "../engine/feature.ts";
import { inventoryItems } from "./inventory/items.ts";
import { inventoryTypes } from "./inventory/types.ts";

/** Inventory items and types. Types come first, otherwise `/inventories/:id` would match their path. */
export const inventoryFeatures: Feature[] = [inventoryTypes, inventoryItems];
