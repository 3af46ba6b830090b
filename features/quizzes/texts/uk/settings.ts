/**
 * Holds the Ukrainian wording for quiz settings and notifications, split into three named exports.
 * Texts are found by their key path, so keys and the names in double braces stay untranslated.
 */
export const settings = { tab: { quizzes: "Тести", notifications: "Сповіщення" } };

export const components = {
  quizzesSettings: {
    form: {
      fieldLabel: {
        discordNotificationsFinishedQuiz: "Сповіщення в Discord про завершені тести",
        discordWebhookUrl: "Адреса вебхука Discord",
      },
      validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
    },
  },
};

/**
 * In each event, `wish` and `about` describe the choice to be notified, while `on` holds the
 * notification itself.
 */
export const notices = {
  title: "Тести",
  complete: {
    title: "Тест завершено",
    wish: "Завершення тесту",
    about: "Отримувати сповіщення, коли тест завершено",
    on: { title: "Тест завершено", message: "{{entityFullName}}: тест «{{quizName}}» завершено" },
  },
  assigned: {
    title: "Тест призначено",
    wish: "Призначення тесту",
    about: "Отримувати сповіщення, коли вам призначають тест",
    on: { title: "Тест призначено", message: "Вам призначено тест «{{quizName}}»" },
  },
};
