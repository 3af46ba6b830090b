/** Texts of the public career site. */
export const publicSite = {
  list: { title: "Открытые вакансии", empty: "Сейчас открытых вакансий нет" },
  info: { goBackButtonTitle: "Назад ко всем вакансиям" },
  gone: {
    title: "Эта вакансия уже закрыта",
    text: "Возможно, мы уже нашли человека или ссылка неполная.",
    others: "Посмотреть открытые вакансии",
  },
};

/**
 * Keeps the outer `careerSettings` key, since the spread in the Russian tree puts it directly
 * under `components`. The tooltip texts separate a state ("включена") from an action ("Включить"),
 * and swapping them would make the switch announce the condition the page is already in.
 */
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
};

/**
 * The messages begin with "Вакансия", so "опубликована" and "снята" stay feminine for whatever
 * `{{name}}` holds. The short titles "Опубликовано" and "Снято с публикации" are neuter because
 * they stand without a noun.
 */
export const notices = {
  title: "Вакансии",
  publication: {
    title: "Вакансия",
    wish: "Изменение статуса публикации",
    about: "Получать уведомления о публикации вакансий и снятии с публикации",
    published: { title: "Опубликовано", message: "Вакансия «{{name}}» опубликована" },
    unpublished: { title: "Снято с публикации", message: "Вакансия «{{name}}» снята с публикации" },
  },
  careerPage: {
    title: "Карьерная страница",
    wish: "Изменения карьерной страницы",
    about: "Получать уведомления об изменениях настроек карьерной страницы",
    activated: "Включено",
    deactivated: "Отключено",
    descriptionChanged: "Описание изменено",
  },
};
