import {
  CheckmarkCircle16Regular,
  Clock16Regular,
  PauseCircle16Regular,
  PersonArrowRight16Regular,
  Prohibited16Regular,
} from "@fluentui/react-icons";
import type { PaletteColor } from "#common/kinds.ts";
import type { UserStatus } from "#common/records/user.ts";
import type { IconComponent } from "#core/feature.ts";

/** Icon and colour of each status. */
export const userStatusStyles: Record<UserStatus, { icon: IconComponent; color: PaletteColor }> = {
  active: { icon: CheckmarkCircle16Regular, color: "lime" },
  archived: { icon: PersonArrowRight16Regular, color: "orange" },
  blocked: { icon: Prohibited16Regular, color: "red" },
  invited: { icon: Clock16Regular, color: "orange" },
  inactive: { icon: PauseCircle16Regular, color: "yellow" },
};
