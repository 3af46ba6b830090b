import type { FieldOptions } from "#kit/form/useField.ts";

/** Whether there are surveys. What needs them is not offered without. */
export const hasSurveys: boolean = false;
export const SurveysSingleSelectField = (_: FieldOptions) => null;
