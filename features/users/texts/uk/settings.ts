/**
 * Ukrainian texts for the settings of employees: the form fields, the tabs and the notice about
 * changed employee data. Only `settingsParts` is spread, which makes its form texts
 * `components.userSettings`; the other two objects keep their names at the top level.
 */
export const settingsParts = {
  userSettings: {
    form: {
      fieldLabel: {
        tagsEnabled: "Теги ввімкнено",
        discordWebhookUrl: "Адреса вебхука Discord",
        discordNotificationNewUser: "Сповіщення в Discord про нових співробітників",
      },
      validation: { discordWebhookUrl: { valid: "Введіть повну вебадресу, що починається з https://" } },
    },
  },
};

export const settings = { tab: { users: "Співробітники", common: "Загальні", notifications: "Сповіщення" } };

/**
 * `title` is the group's heading, while `personChanged` holds the texts of a single kind of
 * notice.
 */
export const notices = {
  title: "Співробітники",
  personChanged: {
    title: "Дані співробітника змінено",
    wish: "Сповіщення про зміни даних співробітників",
    about: "Отримувати сповіщення, коли дані співробітника змінюються",
    parts: {
      name: "Ім’я",
      photo: "Фото",
      contacts: "Контакти",
      personal: "Особисті дані",
      job: "Робота",
      salary: "Зарплата",
      status: "Статус",
      role: "Роль",
      experience: "Навички та досвід",
      other: "Інші дані",
    },
  },
};
