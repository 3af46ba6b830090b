/*
 * Builds the English names and explanations of the access rights for forms and evaluations. The
 * data passes through two steps: permissionsTexts receives the section title "Forms" and the table
 * of rights, and its result goes through withKeyTooltips to become rolesBlock, the single export.
 * Both calls run when the module is first imported, so an error thrown in either would make the
 * import fail.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";
import { withKeyTooltips } from "../../keyNames.ts";

/**
 * Each right maps to a pair whose order counts: first the short name, then the explanation of what
 * it allows. Rights over employees and over candidates are separate entries, so a change of
 * wording often concerns two of them, such as surveys.users.other.assign and
 * surveys.candidates.assign. The keys use users in some places and user in others, so copy a key
 * exactly instead of deriving it from its neighbour. The type argument "surveys" is erased at run
 * time; the function receives just the title and the table.
 */
const rights = permissionsTexts<"surveys">("Forms", {
  "surveys.results.users.other.read": [
    "Forms results, view the list of employees results",
    "Access to the Results page in the Forms section, and the list of employees results as well as the list of form results in employees profiles.",
  ],
  "surveys.information.users.results.other.read": [
    "Forms results, view other employees results",
    "View the results of other employees forms.",
  ],
  "surveys.users.other.assign": ["Forms, assignment to employees", "Ability to assign forms to employees."],
  "surveys.results.users.delete": ["Form results, delete employee forms", "Ability to delete employees form results"],
  "surveys.results.self.delete": ["Form results, delete your own forms", "Ability to delete forms assigned to the current employee"],
  "surveys.evaluation.results.user.read": [
    "Evaluation results, view employee evaluations",
    "Access to the Evaluation results page in the Forms section, and ability to view employee evaluations.",
  ],
  "surveys.evaluation.user.assign": ["Evaluations, assignment to employees", "Ability to assign evaluations to employees."],
  "surveys.evaluation.results.user.verification": [
    "Evaluation results, verification of employee evaluations",
    "Ability to verify employee evaluations.",
  ],
  "surveys.evaluation.results.user.delete": [
    "Evaluation results, delete employees evaluation results",
    "Ability to delete employees evaluation results.",
  ],
  "surveys.results.candidates.read": [
    "Forms results, view the list of candidates results",
    "Access to the Results page in the Forms section, the list of candidates results, and the list of form results in candidates profiles.",
  ],
  "surveys.information.candidates.results.read": ["Forms results, view candidates results", "View candidates test results."],
  "surveys.candidates.assign": ["Forms, assignment to candidates", "The ability to assign forms to candidates."],
  "surveys.results.candidates.delete": ["Form results, delete candidate forms", "Ability to delete candidates form results"],
  "surveys.evaluation.results.candidate.read": [
    "Evaluation results, view candidates evaluations",
    "Access to the Evaluation results page in the Forms section, and ability to view candidates evaluations.",
  ],
  "surveys.evaluation.candidate.assign": ["Evaluations, assignment to candidates", "Ability to assign evaluations to candidates."],
  "surveys.evaluation.results.candidate.verification": [
    "Ability to verify candidate evaluations.",
    "Ability to verify candidate evaluations.",
  ],
  "surveys.evaluation.results.candidate.delete": [
    "Evaluation results, delete candidate evaluation results",
    "Ability to delete candidate evaluation results.",
  ],
  "surveys.forms.read": ["Forms, view list page", "Access to the List page in the Forms section."],
  "surveys.module.write": ["Forms, create/delete/edit", "Creating, editing, deleting forms."],
  "surveys.evaluation.read": [
    "Evaluations, view the Evaluations page",
    "Access the Evaluations page in the Forms section and view Evaluations.",
  ],
  "surveys.evaluation.write": ["Evaluations, creating / editing / deleting", "Creating, editing, deleting an evaluations."],
});

/**
 * The rights constant stays private, so importers get these texts only in the form that
 * withKeyTooltips returns.
 */
export const rolesBlock = withKeyTooltips(rights);
