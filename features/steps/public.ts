import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { steps } from "./store.ts";

export const { SingleSelectField: StepsSingleSelectField, MultiSelectField: StepsMultiSelectField } = sectionPickers(steps);
export const { useList: useStepsList, useSelect: useStepsSelect, useItem: useStep } = steps.hooks;
export type { StepEntry } from "./store.ts";
