export const settingsParts = {
  userSettings: {
    form: {
      fieldLabel: {
        tagsEnabled: "Теги включены",
        discordWebhookUrl: "URL вебхука Discord",
        discordNotificationNewUser: "Уведомлять о новом сотруднике",
      },
      validation: { discordWebhookUrl: { valid: "Введите полный веб-адрес, который начинается с https://" } },
    },
  },
  notification: { title: { personData: "Данные сотрудника изменены" } },
  notificationsSettings: {
    title: "Сотрудники",
    primary: { personData: "Уведомления об изменении данных сотрудников" },
    secondary: { personData: "Получать уведомления, когда данные сотрудника изменяются" },
  },
};

export const settings = { tab: { users: "Сотрудники", common: "Общие", notifications: "Уведомления" } };
