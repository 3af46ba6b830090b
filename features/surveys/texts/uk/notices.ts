/**
 * Ukrainian texts for survey notifications and for the survey settings form. Each notification
 * pairs a title and message with the wording of the preference that turns it on. The `{{name}}`
 * placeholders are filled in when a text is translated, so they have to survive any rewording,
 * with the name spelled exactly like this.
 */
export const notices = {
  title: "Опитування",
  assigned: {
    title: "Призначено опитування",
    wish: "Призначення опитування",
    about: "Отримувати сповіщення, коли вам призначають опитування",
    message: "Вам призначено опитування «{{name}}»",
    evaluatee: "Кого оцінити: {{name}}",
  },
  evaluation: {
    title: "Нове оцінювання",
    wish: "Нове оцінювання, за яке ви відповідаєте",
    about: "Отримувати сповіщення, коли ви відповідаєте за оцінювання",
    message: "Ви відповідаєте за оцінювання «{{name}}»",
  },
  responsible: {
    title: "Відповіді чекають на оцінку",
    wish: "Відповіді чекають на оцінку",
    about: "Отримувати сповіщення, коли вам треба оцінити відповіді",
    message: "Оцініть відповіді в опитуванні «{{name}}»",
  },
};

/** Texts of the survey settings. */
export const surveysSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Адреса вебхука Discord",
      discordNotificationsFinishedSurvey: "Сповіщення в Discord про заповнені опитування",
    },
    validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
  },
};
