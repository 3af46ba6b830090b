/*
 * Declares the permissions for the user's own record and turns them into the exported value with
 * `permissionsInGroups`. The nesting has three levels: groups, entries, and the keys of one entry,
 * of which the first is the permission itself. An entry with a single key requires nothing.
 * Requirements can form chains: "profile.information.files.write" names the download permission,
 * which in turn names "profile.information.files.read". An entry need not repeat such indirect
 * requirements, so changing one affects those that build on it.
 */
import { permissionsInGroups, type PermissionGroups } from "#kit/section/permissionGroups.ts";

/** Permissions for the user's own record in groups, each followed by those that it requires. */
const groups: PermissionGroups = [
  [
    ["profile.information.dismissal.date.read"],
    ["profile.information.salary.read"],
    ["profile.information.additional.contacts.read"],
    ["profile.information.portfolio.read"],
  ],
  [
    ["profile.information.languages.read"],
    ["profile.information.skills.read"],
    ["profile.information.tags.read"],
    ["profile.information.education.read"],
    ["profile.information.children.read"],
    ["profile.information.files.read"],
    ["profile.information.fields.read"],
    ["profile.information.note.self.read"],
  ],
  [
    ["profile.avatar.change.write"],
    ["profile.files.download.write", "profile.information.files.read"],
    ["profile.information.files.write", "profile.files.download.write"],
    ["profile.settings.notifications.write"],
  ],
  [
    ["profile.module.write", "genders.module.read"],
    [
      "profile.information.job.write",
      "profile.module.write",
      "users.module.read",
      "timetables.module.read",
      "locations.module.other.read",
      "locations.module.self.read",
    ],
    ["profile.information.salary.write", "profile.information.job.write", "profile.information.salary.read", "profile.module.write"],
    ["profile.information.additional.contacts.write", "profile.information.additional.contacts.read"],
    ["profile.information.portfolio.write", "profile.information.portfolio.read"],
    ["profile.information.children.write", "profile.information.children.read", "genders.module.read"],
    ["profile.information.inventories.write", "inventories.module.read"],
    ["profile.information.languages.write", "profile.information.languages.read"],
    ["profile.information.skills.write", "profile.information.skills.read", "skills.module.read"],
    ["profile.information.tags.write", "profile.information.tags.read", "tags.module.read"],
    ["profile.information.education.write", "profile.information.education.read"],
    ["profile.information.fields.write", "profile.information.fields.read"],
    ["profile.information.note.self.write", "profile.information.note.self.read"],
  ],
];

/**
 * The keys above are written out in full, including the "profile" prefix. Keys of other sections,
 * such as "genders.module.read", occur only as requirements and never as the first key of an
 * entry.
 */
export const profilePermissions = permissionsInGroups("profile", groups);
