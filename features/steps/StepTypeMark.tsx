import { ArrowExitRegular, CheckmarkCircleRegular, DismissCircleRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { StepType } from "#common/records/step.ts";
import type { IconComponent } from "#core/feature.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";

/** How a hiring ends on a step, as an icon and a colour of the palette. An ordinary stage has none. */
export const stepTypeIcons: Partial<Record<StepType, { icon: IconComponent; color: string }>> = {
  successful: { icon: CheckmarkCircleRegular, color: "lime" },
  rejected: { icon: DismissCircleRegular, color: "red" },
  withdrawn: { icon: ArrowExitRegular, color: "red" },
};

export function StepTypeMark({ type }: { type: StepType }) {
  const { t } = useTranslation("steps");
  const mark = stepTypeIcons[type];
  return mark && <ActionIcon {...mark} title={t(`steps:constants.type.${type}`)} />;
}
