import { AirplaneTakeOff16Regular, Balloon16Regular, Briefcase16Regular, FoodCake16Regular } from "@fluentui/react-icons";
import type { IconComponent } from "#core/feature.ts";
import type { EntryKind } from "./occurrences.ts";

/** Icons of all-day entries. */
export const entryIcons: Record<Exclude<EntryKind, "event">, IconComponent> = {
  absence: AirplaneTakeOff16Regular,
  holiday: Balloon16Regular,
  birthday: FoodCake16Regular,
  anniversary: Briefcase16Regular,
};
