import type { FieldOptions } from "#kit/form/useField.ts";

/** Whether there are tests. What needs them is not offered without. */
export const hasQuizzes: boolean = false;
export const QuizzesSingleSelectField = (_: FieldOptions) => null;
