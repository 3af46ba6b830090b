/** What strangers read. */
export const publicSite = {
  list: { title: "Відкриті вакансії", empty: "Зараз відкритих вакансій немає" },
  info: { goBackButtonTitle: "Назад до всіх вакансій" },
};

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
  notification: {
    title: { isPublished: "Вакансія", updateCareer: "Кар’єрна сторінка" },
    type: {
      published: "Опубліковано",
      unpublished: "Знято з публікації",
      activated: "Увімкнено",
      deactivated: "Вимкнено",
      descriptionChanged: "Опис змінено",
    },
  },
  notificationsSettings: {
    title: "Вакансії",
    primary: {
      vacancies: { common: { notification: { isPublished: "Зміна статусу публікації", updateCareer: "Зміни кар’єрної сторінки" } } },
    },
    secondary: {
      vacancies: {
        common: {
          notification: {
            isPublished: "Отримувати сповіщення про публікацію вакансій і зняття з публікації",
            updateCareer: "Отримувати сповіщення про зміни налаштувань кар’єрної сторінки",
          },
        },
      },
    },
  },
};
