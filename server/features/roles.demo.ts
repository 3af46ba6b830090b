/*
 * Defines the roles of the demo company and stores them. The keys are grouped into lists by area,
 * and the roles spread these lists, so a key added to a shared list reaches each role that uses
 * it. `employeePermissions` is a record and not a list because its type then demands each `users.`
 * key; the HR role takes just the keys of it. `candidatePermissions` is collected from the section
 * tables through a `Set`, since sections may share keys, and skips a `write` of "anybody", which
 * is not a list of keys.
 */
import { candidateSections, hiringSections } from "#common/permissions/candidateSections.ts";
import type { Permission } from "#common/permissions/index.ts";
import { ownerKeys } from "#common/permissions/roles.ts";
import { role } from "#common/records/role.ts";
import type { Demo } from "../demo/demo.ts";

/** Permissions to view and edit one's own record. */
const ownRecord: Permission[] = [
  "genders.module.read",
  "profile.avatar.change.write",
  "profile.files.download.write",
  "profile.information.additional.contacts.read",
  "profile.information.additional.contacts.write",
  "profile.information.children.read",
  "profile.information.children.write",
  "profile.information.education.read",
  "profile.information.education.write",
  "profile.information.fields.read",
  "profile.information.files.read",
  "profile.information.files.write",
  "profile.information.languages.read",
  "profile.information.languages.write",
  "profile.information.portfolio.read",
  "profile.information.portfolio.write",
  "profile.information.salary.read",
  "profile.information.skills.read",
  "profile.information.tags.read",
  "profile.module.write",
  "profile.settings.notifications.write",
];

/** All permissions for employees. The types report a missing one. */
const employeePermissions: Record<Extract<Permission, `users.${string}`>, true> = {
  "users.module.read": true,
  "users.module.write": true,
  "users.comments.read": true,
  "users.comments.write": true,
  "users.comments.other.delete": true,
  "users.information.general.other.read": true,
  "users.information.general.other.write": true,
  "users.information.address.other.read": true,
  "users.information.job.other.read": true,
  "users.information.job.other.write": true,
  "users.information.salary.other.read": true,
  "users.information.salary.other.write": true,
  "users.information.additional.contacts.other.read": true,
  "users.information.additional.contacts.other.write": true,
  "users.information.portfolios.other.read": true,
  "users.information.portfolios.other.write": true,
  "users.location.other.read": true,
  "users.location.other.write": true,
  "users.information.languages.other.read": true,
  "users.information.languages.other.write": true,
  "users.information.skills.other.read": true,
  "users.information.skills.other.write": true,
  "users.information.tags.other.read": true,
  "users.information.tags.other.write": true,
  "users.information.inventories.other.read": true,
  "users.information.inventories.other.write": true,
  "users.information.education.other.read": true,
  "users.information.education.other.write": true,
  "users.information.fields.other.read": true,
  "users.information.fields.other.write": true,
  "users.information.children.other.read": true,
  "users.information.children.other.write": true,
  "users.information.surveys.results.other.read": true,
  "users.information.surveys.evaluation.results.other.read": true,
  "users.information.quizzes.results.other.read": true,
  "users.information.leaves.accruals.other.read": true,
  "users.information.leaves.requests.other.read": true,
  "users.information.groups.other.read": true,
  "users.information.events.other.read": true,
  "users.information.processes.active.visible.other.read": true,
  "users.information.processes.active.hidden.other.read": true,
  "users.information.files.other.read": true,
  "users.information.files.other.write": true,
  "users.information.other.download": true,
  "users.information.dismissed.other.read": true,
  "users.information.dismissal.date.other.read": true,
  "users.information.dismissal.details.other.read": true,
  "users.information.note.other.read": true,
  "users.information.note.other.write": true,
  "users.other.password": true,
  "users.other.invite": true,
  "users.role.other.read": true,
  "users.role.other.write": true,
  "users.avatar.other.write": true,
  "users.block.archived.other.write": true,
};

/** All permissions for candidates. */
const candidatePermissions: Permission[] = [
  ...new Set(
    [...candidateSections, ...hiringSections].flatMap(({ read = [], write = [] }) => [...read, ...(write === "anybody" ? [] : write)]),
  ),
  "candidates.create",
  "candidates.location.other.read",
  "candidates.location.other.write",
  "candidates.information.files.download",
  "candidates.information.history.read",
  "candidates.information.events.read",
  "candidates.information.testsForms.read",
  "candidates.information.surveys.evaluation.results.other.read",
  "candidates.comments.read",
  "candidates.comments.write",
];

/** Permissions that belong to employee records: options to select, and related modules. */
const relatedPermissions = [
  ...["departments", "employments", "fields", "genders", "holidays", "levels", "positions", "roles", "skills", "tags", "timetables"].map(
    (area) => `${area}.module.read`,
  ),
  "genders.module.write",
  "locations.module.self.read",
  "locations.module.other.read",
  "files.module.read",
];

/**
 * Spread into "HR manager". The read keys for forms and evaluations are also in
 * `formsForCandidates`, but the two write keys, `surveys.module.write` and
 * `surveys.evaluation.write`, are in this list alone.
 */
const formsForPeople: Permission[] = [
  "surveys.forms.read",
  "surveys.module.write",
  "surveys.users.other.assign",
  "surveys.results.users.other.read",
  "surveys.information.users.results.other.read",
  "surveys.results.users.delete",
  "surveys.results.self.delete",
  "surveys.evaluation.read",
  "surveys.evaluation.write",
  "surveys.evaluation.user.assign",
  "surveys.evaluation.results.user.read",
  "surveys.evaluation.results.user.verification",
  "surveys.evaluation.results.user.delete",
];
/**
 * Spread into "Recruiter". The shared read keys are repeated here because that role doesn't get
 * `formsForPeople`. Without them it would hold keys to assign forms to candidates, but from these
 * lists none to read the forms.
 */
const formsForCandidates: Permission[] = [
  "surveys.forms.read",
  "surveys.candidates.assign",
  "surveys.results.candidates.read",
  "surveys.information.candidates.results.read",
  "surveys.results.candidates.delete",
  "surveys.evaluation.read",
  "surveys.evaluation.candidate.assign",
  "surveys.evaluation.results.candidate.read",
  "surveys.evaluation.results.candidate.verification",
  "surveys.evaluation.results.candidate.delete",
];

/**
 * Spread into "HR manager". As with the forms, this list has the write keys for tests and
 * questions, and the one for candidates has just the read keys.
 */
const testsForPeople: Permission[] = [
  "quizzes.tests.read",
  "quizzes.module.write",
  "quizzes.questions.read",
  "quizzes.questions.write",
  "quizzes.users.other.assign",
  "quizzes.results.users.read",
  "quizzes.results.users.verify",
  "quizzes.results.users.delete",
  "quizzes.information.users.results.read",
];
/**
 * Spread into "Recruiter". `quizzes.tests.read` does more than show tests: with it, a user who
 * puts a candidate on a step can assign another test than the one set in the step's automation.
 * Without it, the test of the step is kept.
 */
const testsForCandidates: Permission[] = [
  "quizzes.tests.read",
  "quizzes.questions.read",
  "quizzes.candidates.assign",
  "quizzes.results.candidates.read",
  "quizzes.results.candidates.verify",
  "quizzes.results.candidates.delete",
  "quizzes.information.candidates.results.read",
];

/**
 * Spread into "HR manager". The keys for the leave shown in an employee's record start with
 * `users.information.leaves` and come from `employeePermissions`, so the role would keep those
 * even without this list.
 */
const leaveForPeople: Permission[] = [
  "leaves.policies.read",
  "leaves.policies.write",
  "leaves.policies.types.read",
  "leaves.policies.types.write",
  "leaves.policies.users.other.assign",
  "leaves.policies.information.other.read",
  "leaves.policies.information.responsibleUsers.read",
  "leaves.requests.other.read",
  "leaves.requests.other.write",
  "leaves.requests.other.approve",
  "leaves.requests.other.force",
];

/**
 * Spread into "HR manager". The type `Permission[]` makes the compiler report a misspelt key here
 * and in the similar lists. `relatedPermissions` has no such check, because its names are put
 * together from strings.
 */
const processesForPeople: Permission[] = [
  "processes.module.read",
  "processes.module.write",
  "processes.active.read",
  "processes.users.other.assign",
  "processes.tread.approve",
  "processes.comments.other.delete",
];

/**
 * Spread into "HR manager", in addition to the `users.information.inventories` keys of
 * `employeePermissions`. Access to the inventory module and to the inventory in a person's record
 * can thus be changed separately.
 */
const inventoryPermissions: Permission[] = [
  "inventories.module.read",
  "inventories.module.write",
  "inventories.types.read",
  "inventories.types.write",
];

/** Permissions to plan events; HR can also see and edit those of others. */
const ownEvents: Permission[] = ["events.module.write", "events.type.module.read"];
/**
 * Includes `ownEvents`, so HR can do with events whatever recruiters and employees can. A key
 * added to `ownEvents` therefore reaches three roles: "HR manager" through this list, and
 * "Recruiter" and "Employee" directly.
 */
const allEvents: Permission[] = [...ownEvents, "events.type.module.write", "events.information.other.read", "events.other.write"];

/** Permissions to find colleagues: contact details, the company map and birthdays. */
const colleaguePermissions: Permission[] = [
  "users.module.read",
  "users.information.general.other.read",
  "users.information.additional.contacts.other.read",
  "users.information.job.other.read",
  "users.location.other.read",
  "departments.module.read",
  "locations.module.other.read",
];

/**
 * Spread into "HR manager". The keys for schemas go together with those for reports because each
 * block of a report is built from a schema.
 */
const allReports: Permission[] = ["analytics.reports.read", "analytics.reports.write", "analytics.schemas.read", "analytics.schemas.write"];
/** Permissions to read the news wall and to write on it. */
const news: Permission[] = ["posts.module.read", "posts.module.write"];

/**
 * The property names become the names of the stored roles. A key may reach a role twice: "HR
 * manager" gets `genders.module.read` from both `ownRecord` and `relatedPermissions`, and nothing
 * here removes the repetition. Keys written directly into a role are plain strings to the
 * compiler, unlike those in the lists typed as `Permission[]`. "Employee" names
 * `posts.module.read` itself instead of using `news`, as that list would also let it write.
 */
const roles = {
  Owner: { permissions: ownerKeys },
  Administrator: { permissions: ["all"] },
  "HR manager": {
    permissions: [
      ...ownRecord,
      ...Object.keys(employeePermissions),
      ...relatedPermissions,
      ...formsForPeople,
      ...testsForPeople,
      ...leaveForPeople,
      ...processesForPeople,
      ...inventoryPermissions,
      ...allEvents,
      ...allReports,
      "messages.module.users.read",
      "messages.module.users.write",
      ...news,
      "groups.module.read",
      "groups.module.write",
      "groups.information.assign",
      "knowledge.module.create",
      "knowledge.module.private.read",
      "knowledge.module.public.read",
    ],
  },
  Recruiter: {
    permissions: [
      "recruiter",
      ...ownRecord,
      ...colleaguePermissions,
      ...candidatePermissions,
      "kanban.module",
      "employments.module.read",
      ...formsForCandidates,
      ...testsForCandidates,
      ...ownEvents,
      ...news,
      "fields.module.read",
      "genders.module.read",
      "knowledge.module.create",
      "knowledge.module.public.read",
      "levels.module.read",
      "locations.module.self.read",
      "messages.module.candidates.read",
      "messages.module.candidates.write",
      "platforms.module.read",
      "positions.module.read",
      "skills.module.read",
      "steps.module.read",
      "steps.module.write",
      "tags.module.read",
      "templates.module.read",
      "vacancies.module.read",
      "vacancies.module.write",
      "vacancies.publications.publish",
      "vacancies.comments.read",
      "vacancies.comments.write",
      "vacancies.comments.other.delete",
    ],
  },
  Employee: { permissions: [...ownRecord, ...colleaguePermissions, ...ownEvents, "knowledge.module.public.read", "posts.module.read"] },
};

/**
 * Stores the roles and returns them by name, for the parts of the demo that need a role to refer
 * to. "Owner" is in the result whether it was just created or existed before.
 */
export function fillRoles(demo: Demo) {
  // "Owner" is taken out because it may exist already, while the other roles are inserted in any
  // case.
  const { Owner, ...others } = roles;
  // If the demo has an owner with a role, that role is used and keeps its stored permissions;
  // `ownerKeys` is not written to it. The insert on the right of `??` runs only if there is no
  // owner or no role id, so a second "Owner" role isn't added next to the owner's own.
  return { Owner: demo.owner?.roleId ?? demo.store.insert(role, { name: "Owner", ...Owner }), ...demo.insertNamed(role, others) };
}
