import type { AutomationType } from "#common/records/automation.ts";
import type { Permission } from "#common/permissions/index.ts";

/** What can be assigned to candidates who enter a step: a form or a test. */
type Assignment = {
  /** Namespace of the texts about it. */
  words: string;
  /** The property with its id in forms and answers. */
  property: "surveyId" | "quizId";
  /** The permission to select another one. */
  reads: Permission;
};
export type AssignedType = Extract<AutomationType, "form" | "test">;

export const assignments: Record<AssignedType, Assignment> = {
  form: { words: "surveys", property: "surveyId", reads: "surveys.forms.read" },
  test: { words: "quizzes", property: "quizId", reads: "quizzes.tests.read" },
};
export const isAssigned = (type: AutomationType): type is AssignedType => type in assignments;
