/*
 * Turns the steps of a process into colored bars, in the order that `stepsInOrder` gives. Steps
 * that are missing or empty give a dash instead of an empty row of bars.
 */
import type { PaletteColor } from "#common/kinds.ts";
import type { ProcessTreadStatus } from "#common/records/processAssign.ts";
import { StepBars } from "#kit/list/StepBars.tsx";
import { stepsInOrder, type ProcessSteps } from "./rules.ts";

/**
 * The `Record` type demands a color for every status. A step without a status falls back to
 * "unset", which is gray.
 */
const colors: Record<ProcessTreadStatus, PaletteColor> = { unset: "gray", pending: "blue", success: "lime", failed: "red" };

type AssignedProgressProps = { assignTreads: ProcessSteps; flexWrap?: boolean };

/** Shows the status of each step of a process as a progress bar. */
export function AssignedProgress({ assignTreads, flexWrap = false }: AssignedProgressProps) {
  if (!assignTreads?.length) return "-";
  return (
    <StepBars
      wraps={flexWrap}
      steps={stepsInOrder(assignTreads).map(({ id, name, status }) => ({ id, name, color: colors[status ?? "unset"] }))}
    />
  );
}
