/*
 * Gives each status and state of an item an icon and a palette colour. The `Record` types demand
 * an entry for every member of the two unions, so a value added there fails the type check until
 * it gets a style here.
 */
import { ArchiveRegular, CheckmarkCircleRegular, DismissCircleRegular, PersonCircleRegular, WrenchRegular } from "@fluentui/react-icons";
import type { PaletteColor } from "#common/kinds.ts";
import type { InventoryState, InventoryStatus } from "#common/records/inventory.ts";
import type { IconComponent } from "#core/feature.ts";

type IconStyle = { icon: IconComponent; color: PaletteColor };

export const inventoryStatusStyles: Record<InventoryStatus, IconStyle> = {
  inUse: { icon: PersonCircleRegular, color: "orange" },
  available: { icon: CheckmarkCircleRegular, color: "lime" },
  archived: { icon: ArchiveRegular, color: "orange" },
};

/**
 * Colours repeat between entries, as with `repair` here and `inUse` above, so the icon has to
 * carry the difference.
 */
export const inventoryStateStyles: Record<InventoryState, IconStyle> = {
  ok: { icon: CheckmarkCircleRegular, color: "lime" },
  broken: { icon: DismissCircleRegular, color: "red" },
  repair: { icon: WrenchRegular, color: "orange" },
};
