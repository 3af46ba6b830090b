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
  notification: { title: { personData: "Employee data changed" } },
  notificationsSettings: {
    title: "Employees",
    primary: { personData: "Notification of employee updates" },
    secondary: { personData: "Receive notifications when employee information is changed" },
  },
};

export const settings = { tab: { users: "Employees", common: "Common", notifications: "Notifications" } };
