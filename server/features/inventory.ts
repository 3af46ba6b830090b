import type { Feature } from "../engine/feature.ts";
import { inventoryItems } from "./inventory/items.ts";
import { inventoryTypes } from "./inventory/types.ts";

/** Inventory items and types. Types are first, because their path is below that of items. */
export const inventoryFeatures: Feature[] = [inventoryTypes, inventoryItems];
