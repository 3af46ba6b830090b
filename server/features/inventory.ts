import type { Feature } from "../engine/feature.ts";
import { inventoryItems } from "./inventory/items.ts";
import { inventoryTypes } from "./inventory/types.ts";

/** Inventory items and types. */
export const inventoryFeatures: Feature[] = [inventoryTypes, inventoryItems];
