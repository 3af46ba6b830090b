/** What strangers read. */
export const publicSite = {
  list: { title: "Открытые вакансии", empty: "Сейчас открытых вакансий нет" },
  info: { goBackButtonTitle: "Назад ко всем вакансиям" },
};

export const career = {
  careerSettings: {
    validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
    fieldLabel: {
      careerDescription: "Описание",
      discordNotificationsAssigned: "Уведомления в Discord об изменениях карьерной страницы",
      discordWebhookUrl: "Адрес вебхука Discord",
    },
    iconTooltip: {
      active: "Карьерная страница включена",
      notActive: "Карьерная страница отключена",
      activate: "Включить",
      deactivate: "Отключить",
      publicUrl: "Перейти",
      copyPublicUrl: "Копировать",
    },
  },
  notification: {
    title: { isPublished: "Вакансия", updateCareer: "Карьерная страница" },
    type: {
      published: "Опубликовано",
      unpublished: "Снято с публикации",
      activated: "Включено",
      deactivated: "Отключено",
      descriptionChanged: "Описание изменено",
    },
  },
  notificationsSettings: {
    title: "Вакансии",
    primary: {
      vacancies: {
        common: { notification: { isPublished: "Изменение статуса публикации", updateCareer: "Изменения карьерной страницы" } },
      },
    },
    secondary: {
      vacancies: {
        common: {
          notification: {
            isPublished: "Получать уведомления о публикации вакансий и снятии с публикации",
            updateCareer: "Получать уведомления об изменениях настроек карьерной страницы",
          },
        },
      },
    },
  },
};
