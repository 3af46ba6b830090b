/**
 * Gives the Russian texts for survey notifications and for the Discord settings. The three kinds
 * of notification share the keys title, wish, about and message, so one piece of code can read any
 * of them. Only assigned adds evaluatee, whose {{name}} is the person to evaluate, while in
 * message it is the survey.
 */
export const notices = {
  title: "Опросы",
  assigned: {
    title: "Назначен опрос",
    wish: "Назначение опроса",
    about: "Получать уведомления, когда вам назначают опрос",
    message: "Вам назначен опрос «{{name}}»",
    evaluatee: "Кого оценить: {{name}}",
  },
  evaluation: {
    title: "Новое оценивание",
    wish: "Новое оценивание, за которое вы отвечаете",
    about: "Получать уведомления, когда вы отвечаете за оценивание",
    message: "Вы отвечаете за оценивание «{{name}}»",
  },
  responsible: {
    title: "Ответы ждут оценки",
    wish: "Ответы ждут оценки",
    about: "Получать уведомления, когда вам нужно оценить ответы",
    message: "Оцените ответы в опросе «{{name}}»",
  },
};

/** Texts of the survey settings. */
export const surveysSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Адрес вебхука Discord",
      discordNotificationsFinishedSurvey: "Уведомления в Discord о заполненных опросах",
    },
    validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
  },
};
