import type { RecordSection } from "./recordSections.ts";

/** For sections that employees can see on their own record, but not change. */
const readOnly = {};
/** For sections that only super employees can read. "all" is their permission. */
const superEmployeesOnly = ["all"] as const;

/**
 * Permissions for each section of an employee. One permission of a list is sufficient. Features that extend employees add their own
 * entries.
 */
export const userSections: RecordSection[] = [
  {
    properties: ["firstName", "lastName", "middleName"],
    write: ["users.information.general.other.write"],
    own: { write: ["profile.module.write"] },
  },
  {
    properties: ["phone", "genderId", "birthDate"],
    read: ["users.information.general.other.read"],
    write: ["users.information.general.other.write"],
    own: { write: ["profile.module.write"] },
  },
  {
    properties: ["email"],
    read: ["users.information.general.other.read", "users.information.general.other.write"],
    // New passwords are sent to the email, so changing it gives access to the account.
    write: ["users.module.write", "users.other.password"],
    own: { write: ["profile.module.write"] },
    isOutsideForm: true,
  },
  {
    properties: ["timezone"],
    read: ["users.information.general.other.read"],
    write: ["users.information.general.other.write"],
    own: { write: "anybody" },
  },
  {
    properties: ["country", "city", "postalCode", "address"],
    read: ["users.information.address.other.read"],
    write: ["users.information.general.other.write"],
    own: { write: ["profile.module.write"] },
  },
  {
    properties: ["departmentId", "positionId", "locationId", "timetableId"],
    write: ["users.information.job.other.write"],
    own: { write: ["profile.information.job.write"] },
  },
  {
    properties: ["levelId"],
    read: ["users.information.job.other.read"],
    write: ["users.information.job.other.write"],
    own: { write: ["profile.information.job.write"] },
  },
  {
    properties: ["employmentId", "testPeriod"],
    read: ["users.information.job.other.read"],
    write: ["users.information.job.other.write"],
    own: readOnly,
  },
  { properties: ["supervisorUserId"], write: ["users.module.write"], own: { write: ["profile.information.job.write"] } },
  {
    properties: ["salary", "salaryCurrency"],
    read: ["users.information.salary.other.read"],
    write: ["users.information.salary.other.write"],
    own: { read: ["profile.information.salary.read"], write: ["profile.information.salary.write"] },
  },
  {
    properties: ["contacts"],
    read: ["users.information.additional.contacts.other.read"],
    write: ["users.information.additional.contacts.other.write"],
    own: { read: ["profile.information.additional.contacts.read"], write: ["profile.information.additional.contacts.write"] },
  },
  {
    properties: ["portfolios"],
    read: ["users.information.portfolios.other.read"],
    write: ["users.information.portfolios.other.write"],
    own: { read: ["profile.information.portfolio.read"], write: ["profile.information.portfolio.write"] },
  },
  {
    properties: ["educations"],
    read: ["users.information.education.other.read"],
    write: ["users.information.education.other.write"],
    own: { read: ["profile.information.education.read"], write: ["profile.information.education.write"] },
  },
  {
    properties: ["children"],
    read: ["users.information.children.other.read"],
    write: ["users.information.children.other.write"],
    own: { read: ["profile.information.children.read"], write: ["profile.information.children.write"] },
  },
  {
    properties: ["languages"],
    read: ["users.information.languages.other.read"],
    write: ["users.information.languages.other.write"],
    own: { read: ["profile.information.languages.read"], write: ["profile.information.languages.write"] },
  },
  {
    properties: ["skills"],
    read: ["users.information.skills.other.read"],
    write: ["users.information.skills.other.write"],
    own: { read: ["profile.information.skills.read"], write: ["profile.information.skills.write"] },
  },
  {
    properties: ["tags"],
    read: ["users.information.tags.other.read"],
    write: ["users.information.tags.other.write"],
    own: { read: ["profile.information.tags.read"], write: ["profile.information.tags.write"] },
  },
  {
    properties: ["fieldsValues"],
    read: ["users.information.fields.other.read"],
    write: ["users.information.fields.other.write"],
    own: { read: ["profile.information.fields.read"], write: ["profile.information.fields.write"] },
  },
  {
    properties: ["files"],
    read: ["users.information.files.other.read"],
    write: ["users.information.files.other.write"],
    own: { read: ["profile.information.files.read"], write: ["profile.information.files.write"] },
  },
  {
    properties: ["inventories"],
    read: ["users.information.inventories.other.read"],
    write: ["users.information.inventories.other.write"],
    own: { write: ["profile.information.inventories.write"] },
  },
  { properties: ["linkedEvents"], read: ["users.information.events.other.read"], own: readOnly },
  // Need no permission, because the service sends only the records that the viewer can see.
  { properties: ["leaveAccruals", "leaveRequests", "groups"] },
  { properties: ["accruals"], write: ["leaves.policies.users.other.assign"], isOutsideForm: true },
  {
    properties: ["note"],
    read: ["users.information.note.other.read"],
    write: ["users.information.note.other.write"],
    own: { read: ["profile.information.note.self.read"], write: ["profile.information.note.self.write"] },
  },
  {
    properties: ["avatar"],
    write: ["users.avatar.other.write"],
    own: { write: ["profile.avatar.change.write", "users.avatar.other.write"] },
    isOutsideForm: true,
  },
  {
    properties: ["hireDate"],
    read: ["users.information.job.other.read"],
    write: ["users.information.job.other.write", "users.block.archived.other.write"],
    own: { write: ["profile.information.job.write"] },
    isOutsideForm: true,
  },
  {
    properties: ["dismissalDate"],
    read: ["users.information.dismissal.date.other.read"],
    write: ["users.information.job.other.write", "users.block.archived.other.write"],
    own: { read: ["profile.information.dismissal.date.read"] },
    isOutsideForm: true,
  },
  {
    properties: ["dismissalType", "dismissalComment"],
    read: ["users.information.dismissal.details.other.read"],
    write: ["users.information.job.other.write", "users.block.archived.other.write"],
    // Employees may not be informed of their dismissal yet.
    own: { read: superEmployeesOnly },
    isOutsideForm: true,
  },
  { properties: ["status"], write: ["users.block.archived.other.write"], own: readOnly, isOutsideForm: true },
  { properties: ["roleId"], read: ["users.role.other.read"], write: ["users.role.other.write"], own: readOnly, isOutsideForm: true },
  { properties: ["isTmpPassword"], read: ["users.other.password"], write: ["users.other.password"], own: readOnly, isOutsideForm: true },
  {
    properties: ["candidateId"],
    read: ["users.information.general.other.read"],
    write: ["users.information.general.other.write"],
    own: readOnly,
  },
  { properties: ["tokens"], read: ["users.information.general.other.read"], own: readOnly },
  {
    properties: ["surveyResults"],
    read: ["users.information.surveys.results.other.read", "surveys.results.users.other.read"],
    own: readOnly,
  },
  { properties: ["quizResults"], read: ["users.information.quizzes.results.other.read", "quizzes.results.users.read"], own: readOnly },
  { properties: ["evaluationResults"], read: ["users.information.surveys.evaluation.results.other.read"] },
  {
    properties: ["assignedProcesses", "treadResponsible"],
    read: ["users.information.processes.active.visible.other.read", "users.information.processes.active.hidden.other.read"],
    own: readOnly,
  },
  // Need no permission, because the service counts only the processes that the viewer can see.
  { properties: ["processAssignedCount", "processAssignResponsibleCount"] },
  { properties: ["chats", "chattedAt"], read: ["messages.module.users.read"] },
  { properties: ["notificationsSettings"], read: ["users.module.write"], own: readOnly },
  { properties: ["slackUserId", "telegramId"], read: superEmployeesOnly, own: readOnly },
  { properties: ["invitationDate", "subordinateUsers"] },
];
