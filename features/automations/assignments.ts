import type { AutomationType } from "#common/records/automation.ts";
import type { Permission } from "#common/permissions/index.ts";

/** What can be assigned to candidates who enter a step: a form or a test. */
type Assignment = {
  namespace: string;
  /** Form field and request property with the id of the form or test. */
  property: "surveyId" | "quizId";
  /** Permission to select a form or a test. */
  readPermission: Permission;
};
export type AssignedType = Extract<AutomationType, "form" | "test">;

export const assignments: Record<AssignedType, Assignment> = {
  form: { namespace: "surveys", property: "surveyId", readPermission: "surveys.forms.read" },
  test: { namespace: "quizzes", property: "quizId", readPermission: "quizzes.tests.read" },
};
export const isAssignment = (type: AutomationType): type is AssignedType => type in assignments;
