/**
 * Ukrainian texts for the settings tabs, the Discord form and the dashboard widgets; in uk.ts,
 * candidatesSettings goes under components, the other two to the top level.
 */
export const settings = { tab: { candidates: "Кандидати", common: "Загальні", notifications: "Сповіщення" } };

/**
 * Both texts for discordWebhookUrl use the field name as their key.
 */
export const candidatesSettings = {
  form: {
    fieldLabel: {
      discordNotificationsClosingStep: "Сповіщення Discord про фінальний етап",
      discordWebhookUrl: "URL вебхука Discord",
    },
    validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
  },
};

/**
 * The text of count tells the user that active candidates are counted when nothing is selected.
 */
export const widgets = {
  analytics: {
    name: "Кандидати",
    title: {
      hiringSteps: "Етапи найму",
      vacancies: "Кандидати: вакансії",
      recruiters: "Кандидати: рекрутери",
      platforms: "Платформи",
    },
    subtitle: { current_state: "Поточний стан", all_time: "За весь час" },
  },
  count: { name: "Кандидати: кількість", about: "Якщо нічого не вибрано, показує кількість кандидатів зі статусом «Активний»" },
};
