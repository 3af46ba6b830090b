import { CheckmarkCircleFilled, CircleRegular, DismissCircleFilled, RecordFilled } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { IconComponent } from "#core/feature.ts";
import { stepTypeIcons } from "#features/steps/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { stepColor } from "../../steps/steps.ts";

const icons: Record<HiringStepStatus, IconComponent> = {
  unset: CircleRegular,
  pending: RecordFilled,
  success: CheckmarkCircleFilled,
  reject: DismissCircleFilled,
};

type StepStatusIconProps = {
  status?: HiringStepStatus;
  type?: StepType;
  /** A change of this step is being saved. */
  isBusy?: boolean;
  /** Somebody who stands on a step draws the eye there. */
  isAnimated?: boolean;
  /** Said in place of the status. */
  title?: string;
};

/** How a candidate stands on a step. A final step has the icon of its kind. */
export function StepStatusIcon({ status = "unset", type = "process", isBusy = false, isAnimated = true, title }: StepStatusIconProps) {
  const { t } = useTranslation("candidates");
  if (isBusy) return <Spinner />;
  const isPending = status === "pending";
  const isEnd = isPending && type !== "process";
  const Icon = (isEnd && stepTypeIcons[type]?.icon) || icons[status];
  return (
    <ClampedTooltip title={title ?? t(`candidates:components.stepBoxStepper.${isEnd ? `closingStep.${type}` : `status.${status}`}`)}>
      <span
        className="relative inline-flex flex-none text-control"
        style={status === "unset" ? undefined : { color: `var(--${stepColor(status, type)}-mark)` }}
      >
        {isPending && !isEnd && isAnimated && (
          <i className="absolute -inset-0.5 animate-pulse rounded-full bg-current opacity-20 motion-reduce:animate-none" />
        )}
        <Icon fontSize={20} />
      </span>
    </ClampedTooltip>
  );
}
