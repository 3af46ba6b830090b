import type { ComponentProps, ComponentType } from "react";
import { QuizzesSingleSelectField } from "../quizzes/public.ts";
import { SurveysSingleSelectField } from "../surveys/public.ts";
import type { AssignedType } from "./assignments.ts";

/** Evaluations and applications have ways of their own to those who answer them. */
const forCandidates = ["data", "survey"] as const;
const FormPicker = (props: ComponentProps<typeof SurveysSingleSelectField>) => (
  <SurveysSingleSelectField types={forCandidates} {...props} />
);

/** Choose what is given. */
export const assignmentPickers: Record<AssignedType, ComponentType<{ name: string; required?: boolean; markDirty?: boolean }>> = {
  form: FormPicker,
  test: QuizzesSingleSelectField,
};
