/*
 * Names and explains in English the rights concerning employees. Each right is mapped to a pair,
 * first a short title and then a sentence on what it opens, and the whole table goes through
 * `permissionsTexts` under the heading "Employees". Order inside a pair matters: both halves are
 * plain strings, so the compiler would not notice if they were swapped. The result becomes the
 * `rolesBlock` branch of the employee texts.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * Each dotted key is one flat property name, not a path into nested objects, and must match the
 * right's identifier exactly. Viewing and editing are worded as separate rights, and some blocks,
 * such as the address, groups and events, have only a viewing entry. Files are split three ways:
 * viewing, downloading, and uploading together with deleting. For comments, `users.comments.write`
 * covers one's own, while deleting those of others has its own key. Blocking and dismissing share
 * a single right, so its text has to mention both.
 */
export const rolesBlock = permissionsTexts<"users">("Employees", {
  "users.module.read": ["Employees, view the list", "Access to the Employees page and the list of employees."],
  "users.information.general.other.read": [
    "Employees, view basic information of other employees",
    "Access to the profiles of other employees.",
  ],
  "users.information.address.other.read": ["Employees, view the Address", "Access the Address block in the employee profile."],
  "users.information.job.other.read": [
    "Employees, view information about the work of other employees",
    "Access to the Work information block in the employee profile.",
  ],
  "users.information.salary.other.read": ["Employees, view salary", "Access to view information about salary in the employee profiles."],
  "users.information.additional.contacts.other.read": [
    "Employees, view additional contacts",
    "Access to the Additional contacts block in the employee profile.",
  ],
  "users.information.portfolios.other.read": ["Employees, view portfolio", "Access to the Portfolio block in the employees profile."],
  "users.location.other.read": [
    "Employees, view information from other offices",
    "Access to information about employees working in other offices.",
  ],
  "users.information.languages.other.read": ["Employees, view languages", "Access to the Languages block in the employees profile"],
  "users.information.skills.other.read": ["Employees, view skills", "Access to the Skills block in the employee profile."],
  "users.information.tags.other.read": ["Employees, view tags", "Access to the Tags block in the employee profile."],
  "users.information.inventories.other.read": ["Employees, view inventory", "Access to the Inventory block in the employee profile."],
  "users.information.education.other.read": ["Employees, view education", "Access to the Education block in the employee profile."],
  "users.information.fields.other.read": ["Employees, view custom fields", "Access to the Custom fields block in the employee profile."],
  "users.information.children.other.read": [
    "Employees, view information about children",
    "Access to the Children block in the employee profile.",
  ],
  "users.information.surveys.results.other.read": [
    "Employees, view the list of form results",
    "Access the Forms results block in the employee profile.",
  ],
  "users.information.quizzes.results.other.read": [
    "Employees, view the list of test results",
    "Access to the Test results block in the employee profile.",
  ],
  "users.information.surveys.evaluation.results.other.read": [
    "Employees, view the list of evaluations",
    "Access to the Evaluation block in employee profiles.",
  ],
  "users.information.leaves.accruals.other.read": [
    "Employees, view available absences",
    "Access to the Absences block in the employee profile.",
  ],
  "users.information.leaves.requests.other.read": [
    "Employees, view absence requests",
    "Access to the Requests block in the employee profile.",
  ],
  "users.information.groups.other.read": ["Employees, view groups", "Access to the Groups block in the employee profile."],
  "users.information.events.other.read": ["Employees, view the list of events", "Access to the Events block in the employee profile."],
  "users.information.processes.active.visible.other.read": [
    "Employees, view the list of active visible processes",
    "Access to the Active processes block in the employee profile, and view visible processes.",
  ],
  "users.information.processes.active.hidden.other.read": [
    "Employees, view the list of active hidden processes",
    'Access to the "Active processes" block in the employee profile, and view hidden processes.',
  ],
  "users.information.files.other.read": ["Employees, view files", "Access to the Files block in the employee profile."],
  "users.role.other.read": ["Employees, view role", "View the role of employees in the employee list and employee profile."],
  "users.comments.read": ["Employees, view comments", "Ability to view comments on employees"],
  "users.information.dismissal.date.other.read": ["Employees, view dismissal date", "Ability to view dismissal date of employees"],
  "users.information.dismissed.other.read": [
    "Employees, view dismissed employees",
    "Ability to view information about dismissed employees",
  ],
  "users.information.dismissal.details.other.read": [
    "Employees, view dismissal details",
    "Ability to see the dismissal type and dismissal comment",
  ],
  "users.information.note.other.read": ["Employees, view notes", "Access to Notes block in the employee profile."],
  "users.information.general.other.write": [
    "Employees, edit main information of other employees",
    "The ability to edit information in the Employees basic information block.",
  ],
  "users.information.job.other.write": [
    "Employees, edit information about other employees work",
    "The ability to edit information in the Work information block in the employee profile.",
  ],
  "users.information.salary.other.write": [
    "Employees, edit information about salary",
    "Ability to edit information about salary in the employees profile.",
  ],
  "users.information.additional.contacts.other.write": [
    "Employees, edit additional contacts",
    "Ability to edit information in the Additional contacts block in the employee profile.",
  ],
  "users.information.portfolios.other.write": [
    "Employees, edit portfolio",
    "The ability to edit information in the Employees Portfolio block.",
  ],
  "users.information.languages.other.write": [
    "Employees, edit languages",
    "Ability to edit information in the Languages block in the employee profile",
  ],
  "users.information.skills.other.write": [
    "Employees, edit skills",
    "Ability to edit information in the Skills block in the employee profile.",
  ],
  "users.information.tags.other.write": ["Employees, edit tags", "Ability to edit information in the Tags block in the employee profile."],
  "users.information.inventories.other.write": [
    "Employees, edit inventory",
    "Ability to edit information in the Inventory block in the employee profile.",
  ],
  "users.information.education.other.write": [
    "Employees, edit education",
    "Ability to edit information in the Education block in the employee profile.",
  ],
  "users.information.fields.other.write": [
    "Employees, edit custom fields",
    "Ability to edit information in custom fields and in the employee profile.",
  ],
  "users.information.children.other.write": [
    "Employees, edit information about children",
    "Ability to edit information in the Children block in the employee profile.",
  ],
  "users.location.other.write": [
    "Employees, edit from other offices",
    "Ability to edit information of employees working in other offices.",
  ],
  "users.comments.write": [
    "Employees, write, edit, delete your own comments",
    "Ability to write, edit, delete your own comments on employees",
  ],
  "users.comments.other.delete": ["Employees, delete others comments", "Ability to delete comments of others on employees"],
  "users.information.note.other.write": [
    "Employees, edit notes",
    "Ability to edit information in the Notes block in the employee profile.",
  ],
  "users.information.other.download": [
    "Employees, download files",
    "Ability to download employee files in the Files block in the employee profile.",
  ],
  "users.information.files.other.write": [
    "Employees, upload and delete files",
    "Ability to upload and delete employee files in the Files in employee profile block.",
  ],
  "users.avatar.other.write": ["Employees, change avatar", "Ability to change the avatar of employees."],
  "users.other.password": ["Employees, password operations", "Ability to change, reset the password of employees."],
  "users.role.other.write": ["Employees, change role", "Ability to change the role of employees."],
  "users.module.write": ["Employees, create/edit", "Ability to create, edit employees."],
  "users.other.invite": ["Employees, invitations", "Ability to invite employees."],
  "users.block.archived.other.write": ["Employees, block, dismiss", "Ability to block and dismiss employees."],
});
