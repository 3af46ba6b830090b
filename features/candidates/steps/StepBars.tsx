import { StepBars as Bars } from "#kit/list/StepBars.tsx";
import type { HiringEntry } from "../store.ts";
import { stepsOf } from "./steps.ts";

/** Shows the progress of a hiring with a bar for each step. */
export const StepBars = ({ of, className }: { of: HiringEntry; className?: string }) => (
  <Bars steps={stepsOf(of).map(({ step: { id, name }, color }) => ({ id, name, color }))} className={className} />
);
