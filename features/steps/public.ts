/*
 * Gathers the pickers, icons, list hooks and entry type of steps under one import.
 */
import { steps } from "./store.ts";

export { StepsMultiSelectField, StepsSelectButton, StepsSingleSelectField } from "./pickers.tsx";
export { stepTypeIcons } from "./StepTypeIcon.tsx";
export const { useList: useStepsList, useSelect: useStepsSelect } = steps.hooks;
export type { StepEntry } from "./store.ts";
