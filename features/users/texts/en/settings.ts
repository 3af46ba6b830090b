/**
 * English texts for the section's settings and for the notices about changed employee data. The
 * nesting of `userSettings.form` is spelled out in the key strings of the notification pane and
 * the search keywords, so renaming a level here means changing those strings too.
 */
export const settingsParts = {
  userSettings: {
    form: {
      fieldLabel: {
        tagsEnabled: "Tags enabled",
        discordWebhookUrl: "Discord webhook URL",
        discordNotificationNewUser: "Notify about new employee",
      },
      validation: { discordWebhookUrl: { valid: "Enter a full web address that begins with https://" } },
    },
  },
};

/**
 * Tab names, reached as `settings.tab` at the top level rather than under `components`.
 */
export const settings = { tab: { users: "Employees", common: "Common", notifications: "Notifications" } };

/**
 * `parts` gives a readable name to each area of a record, with `other` as the general one.
 */
export const notices = {
  title: "Employees",
  personChanged: {
    title: "Employee data changed",
    wish: "Notification of employee updates",
    about: "Receive notifications when employee information is changed",
    parts: {
      name: "Name",
      photo: "Photo",
      contacts: "Contacts",
      personal: "Personal details",
      job: "Job",
      salary: "Salary",
      status: "Status",
      role: "Role",
      experience: "Skills and experience",
      other: "Other data",
    },
  },
};
