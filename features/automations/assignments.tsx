import type { ComponentProps, ComponentType } from "react";
import type { AutomationType } from "#common/records/automation.ts";
import type { Permission } from "#common/permissions/index.ts";
import { QuizzesSingleSelectField } from "../quizzes/public.ts";
import { SurveysSingleSelectField } from "../surveys/public.ts";

/** What is given to candidates who enter a step: a form or a test. */
type Assignment = {
  /** Whose words are spoken about it. */
  words: string;
  /** The member of a form, and of an answer, that says which one. */
  member: "surveyId" | "quizId";
  /** Lets somebody choose another one. */
  reads: Permission;
  Picker: ComponentType<{ name: string; required?: boolean; markDirty?: boolean }>;
};
export type AssignedType = Extract<AutomationType, "form" | "test">;

/** Evaluations and applications have ways of their own to those who answer them. */
const forCandidates = ["data", "survey"] as const;
const FormPicker = (props: ComponentProps<typeof SurveysSingleSelectField>) => (
  <SurveysSingleSelectField types={forCandidates} {...props} />
);

export const assignments: Record<AssignedType, Assignment> = {
  form: { words: "surveys", member: "surveyId", reads: "surveys.forms.read", Picker: FormPicker },
  test: { words: "quizzes", member: "quizId", reads: "quizzes.tests.read", Picker: QuizzesSingleSelectField },
};
export const isAssigned = (type: AutomationType): type is AssignedType => type in assignments;
