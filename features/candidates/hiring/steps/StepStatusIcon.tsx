/*
 * Maps a status and a step type to an icon, a colour and a tooltip. A pending final step is the
 * special case: there the type, not the status, selects the icon and the title. Saving overrides
 * all of this with a spinner.
 */
import { CheckmarkCircleFilled, CircleRegular, DismissCircleFilled, RecordFilled } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepType } from "#common/records/step.ts";
import type { IconComponent } from "#core/feature.ts";
import { stepTypeIcons } from "#features/steps/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { stepColor } from "../../steps/steps.ts";

/**
 * The `Record` type makes a new status a compile error until it gets an icon here.
 */
const icons: Record<HiringStepStatus, IconComponent> = {
  unset: CircleRegular,
  pending: RecordFilled,
  success: CheckmarkCircleFilled,
  reject: DismissCircleFilled,
};

type StepStatusIconProps = {
  status?: HiringStepStatus;
  type?: StepType;
  /** Whether a change of this step is being saved. */
  isBusy?: boolean;
  /** Whether the icon of the current step is animated. */
  isAnimated?: boolean;
  /** Replaces the name of the status. */
  title?: string;
};

/** Shows a candidate's status on a step. Final steps have their own icons. */
export function StepStatusIcon({ status = "unset", type = "process", isBusy = false, isAnimated = true, title }: StepStatusIconProps) {
  const { t } = useTranslation("candidates");
  if (isBusy) return <Spinner />;
  const isPending = status === "pending";
  // A final step counts as reached while it is pending, so "successful" with "pending" shows the
  // icon of its type. With any other status it looks like a process step.
  const isAtFinalStep = isPending && type !== "process";
  // Falls back to the icon of the status if the step type has none.
  const Icon = (isAtFinalStep && stepTypeIcons[type]?.icon) || icons[status];
  const titleKey = isAtFinalStep ? `closingStep.${type}` : `status.${status}`;
  // An unset step gets no inline colour, so the `text-control` class applies. The pulse is limited
  // to pending process steps.
  return (
    <ClampedTooltip title={title ?? t(`candidates:components.stepBoxStepper.${titleKey}`)}>
      <span
        className="relative inline-flex flex-none text-control"
        style={status === "unset" ? undefined : { color: `var(--${stepColor(status, type)}-mark)` }}
      >
        {isPending && !isAtFinalStep && isAnimated && (
          <i className="absolute -inset-0.5 animate-pulse rounded-full bg-current opacity-20 motion-reduce:animate-none" />
        )}
        <Icon fontSize={20} />
      </span>
    </ClampedTooltip>
  );
}
