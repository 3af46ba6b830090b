/*
 * Maps the types of steps that end a hiring to an icon and a color, and renders that icon with a
 * translated title.
 */
import { ArrowExitRegular, CheckmarkCircleRegular, DismissCircleRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { StepType } from "#common/records/step.ts";
import type { IconComponent } from "#core/feature.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";

/** Icons and colors of steps that end a hiring. Other steps have none. */
export const stepTypeIcons: Partial<Record<StepType, { icon: IconComponent; color: string }>> = {
  successful: { icon: CheckmarkCircleRegular, color: "lime" },
  rejected: { icon: DismissCircleRegular, color: "red" },
  withdrawn: { icon: ArrowExitRegular, color: "red" },
};

export function StepTypeIcon({ type }: { type: StepType }) {
  const { t } = useTranslation("steps");
  // A type without an entry gives undefined, so the component renders nothing. Callers can pass
  // any step type without checking it first.
  const icon = stepTypeIcons[type];
  return icon && <ActionIcon {...icon} title={t(`steps:constants.type.${type}`)} />;
}
