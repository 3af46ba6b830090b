import type { AutomationType } from "#common/records/automation.ts";
import type { Permission } from "#common/permissions/index.ts";

/** What is given to candidates who enter a step: a form or a test. */
type Assignment = {
  /** Whose words are spoken about it. */
  words: string;
  /** The member of a form, and of an answer, that says which one. */
  property: "surveyId" | "quizId";
  /** Lets somebody choose another one. */
  reads: Permission;
};
export type AssignedType = Extract<AutomationType, "form" | "test">;

export const assignments: Record<AssignedType, Assignment> = {
  form: { words: "surveys", property: "surveyId", reads: "surveys.forms.read" },
  test: { words: "quizzes", property: "quizId", reads: "quizzes.tests.read" },
};
export const isAssigned = (type: AutomationType): type is AssignedType => type in assignments;
