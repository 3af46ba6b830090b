export const settingsParts = {
  userSettings: {
    form: {
      fieldLabel: {
        tagsEnabled: "Теги ввімкнено",
        discordWebhookUrl: "URL вебхука Discord",
        discordNotificationNewUser: "Сповіщати про нового співробітника",
      },
      validation: { discordWebhookUrl: { valid: "Введіть повну вебадресу, що починається з https://" } },
    },
  },
  notification: { title: { personData: "Дані співробітника змінено" } },
  notificationsSettings: {
    title: "Співробітники",
    primary: { personData: "Сповіщення про зміни даних співробітників" },
    secondary: { personData: "Отримувати сповіщення, коли дані співробітника змінюються" },
  },
};

export const settings = { tab: { users: "Співробітники", common: "Загальні", notifications: "Сповіщення" } };
