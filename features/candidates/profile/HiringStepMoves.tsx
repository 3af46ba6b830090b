/*
 * Turns the moves that are possible on a step into buttons. If another step has to be dealt with
 * first, a warning naming that step replaces all the buttons. Otherwise the moves are split into a
 * group that shares one line and the rest, which follow below it. Both parts use the same
 * renderMove, which looks up text, icon and color and passes the chosen move to run.
 */
import { ArrowResetRegular, CheckmarkRegular, CommentRegular, DismissRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { StepType } from "#common/records/step.ts";
import type { IconComponent } from "#core/feature.ts";
import { stepTypeIcons } from "#features/steps/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { possibleMoves, otherPendingStep, type Move } from "../hiring/steps/moves.ts";
import type { useMoves } from "../hiring/steps/useMoves.tsx";
import type { Stage } from "../steps/steps.ts";
import type { HiringEntry } from "../store.ts";

const texts = "candidates:components.stepBoxStepper";
/**
 * The text is a key below the shared prefix, not the label itself. A move without an icon shows
 * text only.
 */
type MoveStyle = { text: string; icon?: IconComponent; color?: string };
/**
 * Shared by leave and undo. The changeFinal move takes its icon and color but replaces the text.
 */
const resetStyle = { text: "resetStep", icon: ArrowResetRegular, color: "text-warning" };
/**
 * The finish move is excluded because its look depends on the type of the step. The Record type
 * makes the compiler demand an entry for each other move.
 */
const moveStyles: Record<Exclude<Move, "finish">, MoveStyle> = {
  accept: { text: "accept", icon: CheckmarkRegular, color: "text-success" },
  enter: { text: "activateStep", color: "text-warning" },
  leave: resetStyle,
  undo: resetStyle,
  reject: { text: "reject", icon: DismissRegular, color: "text-error" },
  changeFinal: { ...resetStyle, text: "nextClosedStep" },
  comment: { text: "addComment", icon: CommentRegular },
};
/**
 * Types without an entry give undefined, which renderMove turns into an empty class.
 */
const finalStepColors: Partial<Record<StepType, string>> = { successful: "text-success", rejected: "text-error", withdrawn: "text-error" };
/** Moves whose buttons share a line. */
const inlineMoves: Move[] = ["accept", "enter", "leave", "reject"];

type HiringStepMovesProps = { hiring: HiringEntry; stage: Stage } & Pick<ReturnType<typeof useMoves>, "run" | "isSaving">;

/** Shows the possible moves on a step, or what has to be done first. */
export function HiringStepMoves({ hiring, stage, run, isSaving }: HiringStepMovesProps) {
  const { t } = useTranslation("candidates");
  const { step } = stage;
  // This check comes first, so while another step is pending not even the comment button is shown.
  // The wording depends on whether that step has the type "process".
  const pendingStep = otherPendingStep(hiring, stage);
  if (pendingStep)
    return (
      <Alert severity="warning" variant="outlined">
        {t(`${texts}.${pendingStep.type === "process" ? "finalStepInfo" : "setFinalStep"}`, { step: pendingStep.name })}
      </Alert>
    );

  const moves = possibleMoves(hiring, stage);
  // Filtering keeps the order that possibleMoves returned; the order within inlineMoves has no
  // effect.
  const inlineButtons = moves.filter((move) => inlineMoves.includes(move));
  // For a step of type "successful" this gives the text key "closingStep.successful" and the color
  // "text-success".
  const finishStyle = { text: `closingStep.${step.type}`, icon: stepTypeIcons[step.type]?.icon, color: finalStepColors[step.type] };
  function renderMove(move: Move) {
    const { text, icon: Icon, color = "" }: MoveStyle = move === "finish" ? finishStyle : moveStyles[move];
    // On an icon button this name moves to the tooltip. With accept, leave and reject in the line,
    // accept and reject become icons and leave keeps its text. With only accept and reject, the
    // count is 2 and both show text.
    const name = t(`${texts}.${text}`);
    // with three buttons in a line, only the middle one has space for text
    const isIcon = inlineButtons.length > 2 && (move === "accept" || move === "reject");
    // While a move is being saved, only adding a comment stays enabled. The click's detail is 1
    // for a single click and 0 when the keyboard triggers it, so both pass the check below.
    return (
      <ClampedTooltip key={move} title={isIcon ? name : undefined}>
        <Button
          variant="outlined"
          disabled={isSaving && move !== "comment"}
          startIcon={!isIcon && Icon && <Icon fontSize={16} />}
          className={`${isIcon ? "flex-1" : "min-w-max flex-[2.6] whitespace-nowrap"} ${color}`}
          // ignores the second click of a double click, which would hit the button that replaced this one
          onClick={({ detail }) => detail < 2 && run(move, stage)}
        >
          {isIcon && Icon ? <Icon fontSize={20} /> : name}
        </Button>
      </ClampedTooltip>
    );
  }
  return (
    <>
      {inlineButtons.length > 0 && (
        <div role="group" aria-label={t(`${texts}.tooltip.setStatus`)} className="flex gap-2">
          {inlineButtons.map(renderMove)}
        </div>
      )}
      {moves.filter((move) => !inlineButtons.includes(move)).map(renderMove)}
    </>
  );
}
