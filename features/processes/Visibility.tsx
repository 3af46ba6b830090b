/*
 * Turns the hidden flag of a process into an icon with a tooltip. Icon and text test the flag in
 * the same way, so a missing or null flag counts as visible in both.
 */
import { EyeOffRegular, EyeRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";

export const visibilityIcon = (isHidden?: boolean | null) =>
  isHidden ? ({ icon: EyeOffRegular, color: "red" } as const) : ({ icon: EyeRegular, color: "lime" } as const);

/** Shows whether the employee can see the process. */
export function Visibility({ isHidden }: { isHidden?: boolean | null }) {
  const { t } = useTranslation("processes");
  const textKey = isHidden ? "nearArrowIconTooltipHidden" : "nearArrowIconTooltipVisible";
  return <ActionIcon {...visibilityIcon(isHidden)} title={t(`processes:components.assignedProcessInfoBox.${textKey}`)} />;
}
