import type { Feature } from "../engine/feature.ts";
import { inventoryItems } from "./inventory/items.ts";
import { inventoryTypes } from "./inventory/types.ts";

/** The company's things. Types come first: their address lies below that of the items. */
export const inventoryFeatures: Feature[] = [inventoryTypes, inventoryItems];
