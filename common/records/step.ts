import { paletteColors } from "../kinds.ts";
import { calculated, choice, declareRecord, flag, number, owned, text, type RecordOf } from "../record.ts";

/** Regular hiring stage, and the three outcomes. */
export const stepTypes = ["process", "rejected", "successful", "withdrawn"] as const;
export type StepType = (typeof stepTypes)[number];

/** Hiring stage that vacancies can use, sorted by `ordering` descending. */
export const step = declareRecord(
  "step",
  {
    name: text({ required: true, max: 190, folded: true }),
    color: choice([...paletteColors, "no_color"], { required: true, default: "no_color" }),
    type: choice(stepTypes, { required: true, default: "process" }),
    note: text({ max: 5000 }),
    /** Included in new vacancies by default. */
    default: flag(),
    ordering: number({ integer: true }),
  },
  { automations: owned("automation", "stepId", "ordering") },
  calculated<{ automationCount?: number }>(),
);

export type Step = RecordOf<typeof step>;
