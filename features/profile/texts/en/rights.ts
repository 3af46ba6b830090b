/*
 * Supplies the English names and descriptions of the profile permissions. Each entry maps a
 * permission key to a pair of texts, and `permissionsTexts` turns the whole map, together with the
 * heading "Profile", into the block that the English texts of the feature export as `rolesBlock`.
 * The type argument "profile" is also the first segment of every key in the map. The last segment
 * is either `read` or `write`, and the entries are ordered by it: first those for viewing, then
 * those for changing something.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * The order within a pair matters, as both parts are plain strings and a swap would go unnoticed
 * by the compiler: first the short name, which begins with "Profile, ", then the longer
 * description. Many subjects have two separate entries, such as `profile.information.salary.read`
 * for viewing and `profile.information.salary.write` for editing. Others have one: the dismissal
 * date can only be viewed here, while work information and inventory have only a `write` entry.
 * Files have three, since downloading has its own key, `profile.files.download.write`, beside
 * viewing and beside uploading with deleting. A key may occur once, because TypeScript rejects
 * duplicates in an object literal.
 */
export const rolesBlock = permissionsTexts<"profile">("Profile", {
  "profile.information.dismissal.date.read": ["Profile, view dismissal date", "Ability to view dismissal date in the employee profile."],
  "profile.information.salary.read": ["Profile, view salary", "Ability to view information about salary in the employee profile."],
  "profile.information.additional.contacts.read": [
    "Profile, view additional contacts",
    "Ability to view information in the Additional contacts block in the employee's profile.",
  ],
  "profile.information.portfolio.read": [
    "Profile, view portfolios",
    "Ability to view information in the Portfolios block in the employee's profile",
  ],
  "profile.information.languages.read": [
    "Profile, view languages",
    "Ability to view information in the Languages block in the employee profile",
  ],
  "profile.information.skills.read": ["Profile, view skills", "Ability to view information in the Skills block in the employee profile."],
  "profile.information.tags.read": ["Profile, view tags", "Ability to view information in the Tags block in the employee profile."],
  "profile.information.education.read": [
    "Profile, view education",
    "Ability to view information in the Education block of a employee's profile.",
  ],
  "profile.information.children.read": [
    "Profile, view information about children",
    "Ability to view information in the Children block of the employee's profile.",
  ],
  "profile.information.files.read": ["Profile, view files", "Ability to view information in the Files block in the employee profile."],
  "profile.information.fields.read": [
    "Profile, view custom fields",
    "Ability to view information in the Custom fields block in the employee profile.",
  ],
  "profile.information.note.self.read": ["Profile, view notes", "Ability to view information in the Notes block in the employee profile."],
  "profile.avatar.change.write": ["Profile, change avatar", "Ability to change the employee's avatar."],
  "profile.files.download.write": ["Profile, download files", "Ability to download files in the employee profile."],
  "profile.information.files.write": ["Profile, upload and delete files", "Ability to upload and delete files in the employee profile."],
  "profile.settings.notifications.write": ["Profile, customize notifications", "Customize notifications in the employee profile."],
  "profile.module.write": [
    "Profile, edit main information",
    "Ability to edit information in the Main information block in the employee profile.",
  ],
  "profile.information.job.write": [
    "Profile, edit information about work",
    "Ability to edit information in the Work information block of the employee profile.",
  ],
  "profile.information.salary.write": [
    "Profile, edit information about salary",
    "Ability to edit information about salary in the employee profile.",
  ],
  "profile.information.additional.contacts.write": [
    "Profile, edit additional contacts",
    "Ability to edit information in the Additional contacts block in the employee profile.",
  ],
  "profile.information.portfolio.write": [
    "Profile, edit portfolios",
    "Ability to edit information in the Portfolios block in the employee profile",
  ],
  "profile.information.children.write": [
    "Profile, edit information about children",
    "Ability to edit information in the Children block in the employee profile.",
  ],
  "profile.information.inventories.write": [
    "Profile, edit inventory",
    "Ability to edit information in the Inventory block in the employee profile.",
  ],
  "profile.information.languages.write": [
    "Profile, edit languages",
    "Ability to edit information in the Languages block in the employee profile",
  ],
  "profile.information.skills.write": ["Profile, edit skills", "Ability to edit information in the Skills block in the employee profile."],
  "profile.information.tags.write": ["Profile, edit tags", "Ability to edit information in the Tags block in the employee profile."],
  "profile.information.education.write": [
    "Profile, edit education",
    "Ability to edit information in the Education block of the employee's profile.",
  ],
  "profile.information.fields.write": [
    "Profile, edit custom fields",
    "Ability to edit information in the Custom fields block in the employee profile.",
  ],
  "profile.information.note.self.write": ["Profile, edit notes", "Ability to edit information in the Notes block in the employee profile"],
});
