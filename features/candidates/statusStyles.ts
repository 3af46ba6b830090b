import { Archive16Regular, CheckmarkCircle16Regular } from "@fluentui/react-icons";
import type { PaletteColor } from "#common/kinds.ts";
import type { CandidateStatus } from "#common/records/candidate.ts";
import type { IconComponent } from "#core/feature.ts";

/** Icons and colours of the statuses. */
export const candidateStatusStyles: Record<CandidateStatus, { icon: IconComponent; color: PaletteColor }> = {
  active: { icon: CheckmarkCircle16Regular, color: "lime" },
  archived: { icon: Archive16Regular, color: "orange" },
};
