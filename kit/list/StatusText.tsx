import type { ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";
import { ActionIcon } from "../feedback/ActionIcon.tsx";

/** Status of a record with its icon. */
export const StatusText = ({ icon, color, children }: { icon: IconComponent; color?: string; children: ReactNode }) => (
  <span className="flex items-center gap-2">
    <ActionIcon icon={icon} color={color} />
    <span className="truncate">{children}</span>
  </span>
);
