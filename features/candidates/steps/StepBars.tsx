import { StepBars as Bars } from "#kit/list/StepBars.tsx";
import type { HiringEntry } from "../store.ts";
import { stepsOf } from "./steps.ts";

/** How far somebody has come on the way through a vacancy: a bar for each step. */
export const StepBars = ({ of, className }: { of: HiringEntry; className?: string }) => (
  <Bars steps={stepsOf(of).map(({ step: { id, name }, color }) => ({ id, name, color }))} className={className} />
);
