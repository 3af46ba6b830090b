/*
 * Declares which permissions over employees can be granted and what each one depends on, then
 * hands the table to a shared helper that turns it into the exported value. The position inside an
 * entry carries the meaning: the first string is the permission being described, and those after
 * it are its requirements. An entry with a single string, such as the one for changing avatars,
 * therefore requires nothing. The first four groups hold only read permissions, while the later
 * ones cover writing, deleting, downloading, passwords and invitations. The result reaches the
 * settings of roles through a dynamic import in the feature's module descriptor.
 */
import { permissionsInGroups, type PermissionGroups } from "#kit/section/permissionGroups.ts";

/**
 * The base of most chains below: it has an entry of its own without requirements and is repeated
 * as a requirement elsewhere. Spreading `profiles` into an entry adds this permission and the one
 * for general information. The entry for reading salaries thus becomes four strings: the salary
 * permission itself, these two, and the one for reading job information. Entries for roles,
 * comments and notes name only `list`, so they do not directly require general information.
 */
const list = "users.module.read";
/** Permissions that are required to see any part of a profile. */
const profiles = [list, "users.information.general.other.read"] as const;

/** Groups of permissions for employees. In each entry, the first permission requires the others. */
const groups: PermissionGroups = [
  [
    [list],
    ["users.information.general.other.read", list],
    ["users.information.address.other.read", ...profiles],
    ["users.information.job.other.read", ...profiles],
    ["users.information.salary.other.read", ...profiles, "users.information.job.other.read"],
    ["users.information.additional.contacts.other.read", ...profiles],
    ["users.information.portfolios.other.read", ...profiles],
    ["users.location.other.read", ...profiles, "locations.module.other.read"],
  ],
  [
    ["users.information.languages.other.read", ...profiles],
    ["users.information.skills.other.read", ...profiles],
    ["users.information.tags.other.read", ...profiles],
    ["users.information.inventories.other.read", ...profiles],
    ["users.information.education.other.read", ...profiles],
    ["users.information.fields.other.read", ...profiles],
    ["users.information.children.other.read", ...profiles],
  ],
  [
    ["users.information.surveys.results.other.read", ...profiles],
    ["users.information.quizzes.results.other.read", ...profiles],
    ["users.information.surveys.evaluation.results.other.read", ...profiles],
    ["users.information.leaves.accruals.other.read", ...profiles],
    ["users.information.leaves.requests.other.read", ...profiles],
    ["users.information.groups.other.read", ...profiles],
    ["users.information.events.other.read", ...profiles],
  ],
  [
    ["users.information.processes.active.visible.other.read", ...profiles],
    ["users.information.processes.active.hidden.other.read", ...profiles],
    ["users.information.files.other.read", ...profiles],
    ["users.role.other.read", list],
    ["users.comments.read", list],
    ["users.information.dismissal.date.other.read", list, "users.information.job.other.read"],
    ["users.information.dismissed.other.read", ...profiles, "users.information.dismissal.date.other.read"],
    ["users.information.dismissal.details.other.read", list, "users.information.dismissal.date.other.read"],
    ["users.information.note.other.read", list],
  ],
  [
    ["users.information.general.other.write", "users.information.general.other.read", "genders.module.read"],
    [
      "users.information.job.other.write",
      "users.information.job.other.read",
      "timetables.module.read",
      "locations.module.other.read",
      "locations.module.self.read",
    ],
    ["users.information.salary.other.write", "users.information.salary.other.read", "users.information.job.other.write"],
    ["users.information.additional.contacts.other.write", "users.information.additional.contacts.other.read"],
    ["users.information.portfolios.other.write", "users.information.portfolios.other.read"],
  ],
  [
    ["users.information.languages.other.write", "users.information.languages.other.read"],
    ["users.information.skills.other.write", "users.information.skills.other.read", "skills.module.read"],
    ["users.information.tags.other.write", "users.information.tags.other.read", "tags.module.read"],
    ["users.information.inventories.other.write", "users.information.inventories.other.read", "inventories.module.read"],
    ["users.information.education.other.write", "users.information.education.other.read"],
    ["users.information.fields.other.write", "users.information.fields.other.read", "fields.module.read"],
    ["users.information.children.other.write", "users.information.children.other.read", "genders.module.read"],
    ["users.location.other.write", "locations.module.self.read", "users.location.other.read"],
    ["users.comments.write", "users.comments.read"],
    ["users.comments.other.delete", "users.comments.write"],
    ["users.information.note.other.write", "users.information.note.other.read"],
  ],
  [
    ["users.information.other.download", "users.information.files.other.read"],
    ["users.information.files.other.write", "users.information.files.other.read"],
    ["users.avatar.other.write"],
  ],
  [
    ["users.other.password", "users.information.general.other.read"],
    ["users.role.other.write", "users.role.other.read", "roles.module.read"],
    [
      "users.module.write",
      list,
      "users.information.general.other.write",
      "users.information.additional.contacts.other.write",
      "users.information.job.other.write",
      "users.information.salary.other.write",
      "users.information.languages.other.write",
      "users.information.skills.other.write",
      "users.information.tags.other.write",
      "users.information.inventories.other.write",
      "users.information.education.other.write",
      "users.information.fields.other.write",
      "users.information.children.other.write",
      "users.information.note.other.write",
      "users.role.other.write",
    ],
    ["users.other.invite", "users.information.general.other.read"],
    [
      "users.block.archived.other.write",
      "users.information.general.other.read",
      "users.information.dismissed.other.read",
      "users.information.dismissal.details.other.read",
    ],
  ],
];

/**
 * Many write entries name only their nearest requirements, so the full set appears by following
 * the entries. Writing salaries names reading salaries and writing job information; the latter
 * names reading job information, timetables and both location permissions; the read entries
 * finally lead to `users.module.read`. When adding a permission, put it first in its entry and
 * give each new requirement from this feature an entry too, or its own requirements cannot be
 * found here. The descriptor in `modules.ts` reads this export by name, so renaming it means
 * changing both places.
 */
export const usersPermissions = permissionsInGroups("users", groups);
