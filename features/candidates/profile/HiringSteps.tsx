/*
 * Renders the steps of a hiring as an ordered list in which at most one step is expanded.
 * HiringSteps holds the open step's id and a single useMoves result, and hands both down to the
 * steps. Each step shows its status, name, note and details, and mounts HiringStepMoves in its
 * fold if the user may change the hiring. A click on a move runs it first and then bubbles to the
 * wrapper, which returns the focus to the step's header.
 */
import { CommentRegular } from "@fluentui/react-icons";
import { Suspense, useId, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { StepDetails } from "#features/vacancies/public.ts";
import { Fold } from "#kit/card/Fold.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { useWasOpen } from "#kit/page/useWasOpen.ts";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { TimeDistanceText } from "#kit/text/TimeDistanceText.tsx";
import { StepStatusIcon } from "../hiring/steps/StepStatusIcon.tsx";
import { useCanChangeHiring } from "../hiring/steps/useCanChangeHiring.ts";
import { useMoves } from "../hiring/steps/useMoves.tsx";
import { useStepNote } from "../hiring/steps/useStepNote.tsx";
import { currentStepOf, stepsOf, type Stage } from "../steps/steps.ts";
import type { HiringEntry } from "../store.ts";
import { HiringStepMoves } from "./HiringStepMoves.tsx";

/** Shows the steps of a hiring and lets the user move the candidate. */
export function HiringSteps({ hiring }: { hiring: HiringEntry }) {
  // Without this right the list is read-only: the headers are plain text and no fold is rendered.
  const canChange = useCanChangeHiring()(hiring);
  // Called once here rather than in each step, so a move being saved on one step disables the move
  // buttons of the others too.
  const moves = useMoves(hiring);
  // The current step is open at first. It stays open when the candidate moves to another step.
  const [open, setOpen] = useState(() => currentStepOf(hiring)?.step?.id);
  // Opening a step replaces the stored id and so closes the previous one. Clicking the open step
  // stores undefined, which closes them all. If there is no current step at first, everything
  // starts closed.
  return (
    <ol className="pb-2">
      {stepsOf(hiring).map((stage) => {
        const { id } = stage.step;
        return (
          <Step
            key={id}
            {...{ hiring, stage, moves, canChange }}
            isOpen={canChange && open === id}
            onToggle={() => setOpen(open === id ? undefined : id)}
          />
        );
      })}
    </ol>
  );
}

/**
 * The open state and the moves belong to HiringSteps; a step only reports clicks on its header.
 */
type StepProps = {
  hiring: HiringEntry;
  stage: Stage;
  /**
   * Its savingStepId marks one step as busy, while the whole object is spread into
   * HiringStepMoves.
   */
  moves: ReturnType<typeof useMoves>;
  canChange: boolean;
  isOpen: boolean;
  onToggle: () => void;
};

/**
 * Draws the line between two status icons as a pseudo-element, skipped on the last step. With a
 * 4px spacing unit, a header is 36px high and its center is at 18px. The line starts at 28px and
 * ends 8px inside the next step, so it stays 10px away from both centers. On small screens the
 * header is 40px high and the offsets are 30px and 10px, which keeps the same gap. Change these
 * values together with the header heights. The color is added in Step.
 */
const connectorClasses =
  "not-last:after:absolute not-last:after:top-7 not-last:after:-bottom-2 not-last:after:left-[9px] not-last:after:w-0.5 max-sm:not-last:after:top-7.5 max-sm:not-last:after:-bottom-2.5";

function Step({ hiring, stage, moves, canChange, isOpen, onToggle }: StepProps) {
  const { t } = useTranslation("candidates");
  const id = useId();
  // Stays null if the user cannot change the hiring, as no button is rendered then.
  const headerButton = useRef<HTMLButtonElement>(null);
  const stepNote = useStepNote();
  // Keeps HiringStepMoves unmounted as long as wasOpen is false, so the moves of such steps are
  // not computed.
  const wasOpen = useWasOpen(isOpen);
  // A step may lack a hiringStep or a vacancyStep. Without the first there is no status, note or
  // entry time; without the second there are no details.
  const { step, hiringStep, vacancyStep } = stage;
  // Built once because it goes either into the toggle button or into a plain element.
  const title = <Title {...stage} />;
  return (
    <li
      aria-current={hiringStep?.current ? "step" : undefined}
      className={`relative pl-[30px] ${connectorClasses} ${hiringStep?.status === "success" ? "after:bg-sky-mark" : "after:bg-line"}`}
    >
      <span className="absolute left-0 flex h-9 items-center max-sm:h-10">
        <StepStatusIcon status={hiringStep?.status} type={step.type} isBusy={moves.savingStepId === step.id} />
      </span>
      <div className="flex h-9 items-center gap-3 max-sm:h-10">
        {canChange ? (
          <button
            ref={headerButton}
            type="button"
            aria-expanded={isOpen}
            aria-controls={id}
            onClick={onToggle}
            className="-ml-1.5 flex min-w-0 flex-1 items-center self-stretch rounded-md pl-1.5 text-left"
          >
            {title}
          </button>
        ) : (
          <div className="min-w-0 flex-1">{title}</div>
        )}
        {hiringStep?.note && (
          <TooltipIconButton
            title={t("candidates:modals.stepBoxStepper.tooltip.comment")}
            buttonProps={{ className: "-mx-2 last:-mr-1.5" }}
            onClick={() => stepNote.view(hiring, hiringStep)}
          >
            <CommentRegular fontSize={16} />
          </TooltipIconButton>
        )}
        <Suspense>{vacancyStep && <StepDetails of={vacancyStep} className="-mx-2 last:-mr-1.5" />}</Suspense>
      </div>
      {canChange && (
        <div id={id}>
          <Fold isOpen={isOpen}>
            {/* the clicked button may disappear after the move, so the step gets the focus */}
            <div role="presentation" onClick={() => headerButton.current?.focus({ preventScroll: true })} className="grid gap-2 pt-1 pb-3">
              {wasOpen && <HiringStepMoves {...{ hiring, stage }} {...moves} />}
            </div>
          </Fold>
        </div>
      )}
    </li>
  );
}

/** Shows the step's name and, for the current one, when it was entered. */
function Title({ step, hiringStep }: Stage) {
  const { t } = useTranslation("candidates");
  const { timezone } = useTimezone();
  // Falsy unless the step is the current one and has an entry time, in which case the relative
  // time appears with the exact one in its tooltip.
  const since = hiringStep?.current && hiringStep.activatedAt;
  // Color and weight are independent: a current step with the status "reject" is both red and
  // bold.
  return (
    <span className="flex min-w-0 items-baseline gap-2">
      <OverflowText
        component="span"
        className={`${hiringStep?.status === "reject" ? "text-error" : "text-ink"} ${hiringStep?.current ? "font-semibold" : ""}`}
      >
        {step.name}
      </OverflowText>
      {since && (
        <ClampedTooltip
          title={
            <>
              {t("candidates:components.stepBoxStepper.activatedAt")} <DateTimeText value={since} timezone={timezone} />
            </>
          }
        >
          <time dateTime={since} className="flex-none text-xs text-muted">
            <TimeDistanceText value={since} timezone={timezone} />
          </time>
        </ClampedTooltip>
      )}
    </span>
  );
}
