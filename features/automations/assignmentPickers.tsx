import type { ComponentProps, ComponentType } from "react";
import { QuizzesSingleSelectField } from "../quizzes/public.ts";
import { AssignableSurveyField } from "../surveys/public.ts";
import type { AssignedType } from "./assignments.ts";

/** Types of forms that an automation can assign. Evaluations and application forms are sent in other ways. */
const assignableFormTypes = ["data", "survey"] as const;
const FormPicker = (props: Omit<ComponentProps<typeof AssignableSurveyField>, "types">) => (
  <AssignableSurveyField types={assignableFormTypes} {...props} />
);

/** Fields that select what is assigned. */
export const assignmentPickers: Record<AssignedType, ComponentType<{ name: string; required?: boolean; markDirty?: boolean }>> = {
  form: FormPicker,
  test: QuizzesSingleSelectField,
};
