/** Texts of the public career site. */
export const publicSite = {
  list: { title: "Відкриті вакансії", empty: "Зараз відкритих вакансій немає" },
  info: { goBackButtonTitle: "Назад до всіх вакансій" },
  gone: {
    title: "Ця вакансія вже закрита",
    text: "Можливо, ми вже знайшли людину або посилання неповне.",
    others: "Переглянути відкриті вакансії",
  },
};

/**
 * Under iconTooltip, "active" and "notActive" describe the present state of the career page, while
 * "activate" and "deactivate" name what a click does, so the two pairs are not interchangeable.
 */
export const career = {
  careerSettings: {
    validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
    fieldLabel: {
      careerDescription: "Опис",
      discordNotificationsAssigned: "Сповіщення в Discord про зміни кар’єрної сторінки",
      discordWebhookUrl: "Адреса вебхука Discord",
    },
    iconTooltip: {
      active: "Кар’єрну сторінку ввімкнено",
      notActive: "Кар’єрну сторінку вимкнено",
      activate: "Увімкнути",
      deactivate: "Вимкнути",
      publicUrl: "Перейти",
      copyPublicUrl: "Копіювати",
    },
  },
};

/**
 * The two groups differ in shape: "published" and "unpublished" hold a title and a message, while
 * the changes under careerPage are plain strings, so code that reads one group cannot read the
 * other the same way. The name inside {{name}} is part of the contract with the caller, and a
 * translation has to keep it unchanged.
 */
export const notices = {
  title: "Вакансії",
  publication: {
    title: "Вакансія",
    wish: "Зміна статусу публікації",
    about: "Отримувати сповіщення про публікацію вакансій і зняття з публікації",
    published: { title: "Опубліковано", message: "Вакансію «{{name}}» опубліковано" },
    unpublished: { title: "Знято з публікації", message: "Вакансію «{{name}}» знято з публікації" },
  },
  careerPage: {
    title: "Кар’єрна сторінка",
    wish: "Зміни кар’єрної сторінки",
    about: "Отримувати сповіщення про зміни налаштувань кар’єрної сторінки",
    activated: "Увімкнено",
    deactivated: "Вимкнено",
    descriptionChanged: "Опис змінено",
  },
};
