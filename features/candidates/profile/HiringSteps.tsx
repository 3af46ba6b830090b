import { CheckmarkCircleFilled, CircleRegular, DismissCircleFilled, RecordRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { IconComponent } from "#core/feature.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { stepsOf } from "../steps/steps.ts";
import type { HiringEntry } from "../store.ts";

const icons: Record<HiringStepStatus, IconComponent> = {
  unset: CircleRegular,
  pending: RecordRegular,
  success: CheckmarkCircleFilled,
  reject: DismissCircleFilled,
};

/** The way through the vacancy from above, with what was noted on it. */
export function HiringSteps({ hiring }: { hiring: HiringEntry }) {
  const { t } = useTranslation("candidates");
  const { timezone } = useTimezone();
  return (
    <ol className="pb-2">
      {stepsOf(hiring).map(({ step, own, color }) => {
        const status = own?.status ?? "unset";
        const Icon = icons[status];
        return (
          <li
            key={step.id}
            aria-current={own?.current ? "step" : undefined}
            className="relative flex gap-2.5 py-2 not-last:after:absolute not-last:after:top-8 not-last:after:-bottom-1 not-last:after:left-[9px] not-last:after:w-0.5 not-last:after:bg-line"
          >
            <ClampedTooltip title={t(`candidates:components.stepBoxStepper.status.${status}`)}>
              <span
                className="flex h-5 flex-none items-center text-control"
                style={status === "unset" ? undefined : { color: `var(--${color}-mark)` }}
              >
                <Icon fontSize={20} />
              </span>
            </ClampedTooltip>
            <div className="min-w-0 flex-1">
              <div className="flex items-baseline gap-2">
                <OverflowText component="span" className={`text-ink ${own?.current ? "font-semibold" : ""}`}>
                  {step.name}
                </OverflowText>
                {own?.current && own.activatedAt && (
                  <time className="flex-none text-xs text-muted">
                    <RelativeTimeText value={own.activatedAt} timezone={timezone} />
                  </time>
                )}
              </div>
              {own?.note && <p className="text-xs wrap-anywhere whitespace-pre-line text-muted">{own.note}</p>}
            </div>
          </li>
        );
      })}
    </ol>
  );
}
