import { paletteColors } from "../kinds.ts";
import { calculated, choice, declareRecord, flag, number, owned, text, type RecordOf } from "../record.ts";

/** An ordinary stage of hiring, and the three ways in which a hiring ends. */
export const stepTypes = ["process", "rejected", "successful", "withdrawn"] as const;
export type StepType = (typeof stepTypes)[number];

/** A stage that vacancies are put together from. The highest number comes first. */
export const step = declareRecord(
  "step",
  {
    name: text({ required: true, max: 190, folded: true }),
    color: choice([...paletteColors, "no_color"], { required: true, default: "no_color" }),
    type: choice(stepTypes, { required: true, default: "process" }),
    note: text({ max: 5000 }),
    /** New vacancies begin with it. */
    default: flag(),
    ordering: number({ integer: true }),
  },
  { automations: owned("automation", "stepId", "ordering") },
  calculated<{ automationCount?: number }>(),
);

export type Step = RecordOf<typeof step>;
