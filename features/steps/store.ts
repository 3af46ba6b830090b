/*
 * Declares the steps section with its record, its joined relations and the filter for its lists.
 * The relations passed to the call repeat those in `StepEntry`, so the two change together.
 */
import { step } from "#common/records/step.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";

/** A step of the hiring process with its automations. */
export type StepEntry = RecordWith<
  "step",
  "automations.template" | "automations.messageAccount" | "automations.archivation" | "automations.survey" | "automations.quiz"
>;

/**
 * The text "false" is truthy, so it still filters and keeps the steps whose `default` is false.
 */
export const steps = declareSection({
  key: "steps",
  record: step,
  module: "recruiting",
  relations: ["automations.template", "automations.messageAccount", "automations.archivation", "automations.survey", "automations.quiz"],
  isSortedManually: true,
  savedListState: ["filters"],
  savedAs: "steps.common.list",
  // `isDefault` is the text "true" or "false"
  matches: (record, { isDefault, type }) => (!isDefault || String(record.default) === isDefault) && (!type || record.type === type),
});
