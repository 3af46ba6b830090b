/**
 * Russian texts for the settings of employees: the form fields, the tabs and the notice about
 * changed employee data. The message for a wrong webhook address is stored under the field's name
 * and then under the rule, `valid`.
 */
export const settingsParts = {
  userSettings: {
    form: {
      fieldLabel: {
        tagsEnabled: "Теги включены",
        discordWebhookUrl: "Адрес вебхука Discord",
        discordNotificationNewUser: "Уведомления в Discord о новых сотрудниках",
      },
      validation: { discordWebhookUrl: { valid: "Введите полный веб-адрес, который начинается с https://" } },
    },
  },
};

export const settings = { tab: { users: "Сотрудники", common: "Общие", notifications: "Уведомления" } };

/**
 * `wish` and `about` describe the subscription, while `parts` names the kinds of data a change can
 * concern.
 */
export const notices = {
  title: "Сотрудники",
  personChanged: {
    title: "Данные сотрудника изменены",
    wish: "Уведомления об изменении данных сотрудников",
    about: "Получать уведомления, когда данные сотрудника изменяются",
    parts: {
      name: "Имя",
      photo: "Фото",
      contacts: "Контакты",
      personal: "Личные данные",
      job: "Работа",
      salary: "Зарплата",
      status: "Статус",
      role: "Роль",
      experience: "Навыки и опыт",
      other: "Другие данные",
    },
  },
};
