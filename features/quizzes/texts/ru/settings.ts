/**
 * Supplies Russian wording for quiz settings and notices. The bundle spreads these exports, so
 * settings and notices become top-level keys.
 */
export const settings = { tab: { quizzes: "Тесты", notifications: "Уведомления" } };

/**
 * The bundle merges this group with the components of tests, links and external texts, so
 * quizzesSettings must stay unique among them.
 */
export const components = {
  quizzesSettings: {
    form: {
      fieldLabel: {
        discordNotificationsFinishedQuiz: "Уведомления в Discord о завершенных тестах",
        discordWebhookUrl: "Адрес вебхука Discord",
      },
      validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
    },
  },
};

/**
 * In the complete message the person's name stands before a colon, so no verb has to agree with
 * their gender.
 */
export const notices = {
  title: "Тесты",
  complete: {
    title: "Тест завершен",
    wish: "Завершение теста",
    about: "Получать уведомления, когда тест завершен",
    on: { title: "Тест завершен", message: "{{entityFullName}}: тест «{{quizName}}» завершен" },
  },
  assigned: {
    title: "Тест назначен",
    wish: "Назначение теста",
    about: "Получать уведомления, когда вам назначают тест",
    on: { title: "Тест назначен", message: "Вам назначен тест «{{quizName}}»" },
  },
};
