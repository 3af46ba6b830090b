/**
 * Russian texts for the settings tabs, the Discord form and the dashboard widgets; ru.ts puts
 * candidatesSettings under components, but settings and widgets at the top level.
 */
export const settings = { tab: { candidates: "Кандидаты", common: "Общие", notifications: "Уведомления" } };

/**
 * The label and the validation message share the field name discordWebhookUrl as their key.
 */
export const candidatesSettings = {
  form: {
    fieldLabel: {
      discordNotificationsClosingStep: "Уведомления Discord о финальном этапе",
      discordWebhookUrl: "URL вебхука Discord",
    },
    validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
  },
};

/**
 * The text of count explains its default: without a selection, active candidates are counted.
 */
export const widgets = {
  analytics: {
    name: "Кандидаты",
    title: {
      hiringSteps: "Этапы найма",
      vacancies: "Кандидаты: вакансии",
      recruiters: "Кандидаты: рекрутеры",
      platforms: "Платформы",
    },
    subtitle: { current_state: "Текущее состояние", all_time: "За все время" },
  },
  count: { name: "Кандидаты: количество", about: "Если ничего не выбрано, показывает количество кандидатов со статусом «Активный»" },
};
