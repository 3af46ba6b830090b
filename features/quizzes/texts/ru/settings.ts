export const settings = { tab: { quizzes: "Тесты", notifications: "Уведомления" } };

export const components = {
  quizzesSettings: {
    form: {
      fieldLabel: {
        discordNotificationsFinishedQuiz: "Уведомления в Discord о завершённых тестах",
        discordWebhookUrl: "Адрес вебхука Discord",
      },
      validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
    },
  },
};

export const notices = {
  title: "Тесты",
  complete: {
    title: "Тест завершён",
    wish: "Завершение теста",
    about: "Уведомлять, когда тест завершён",
    on: { title: "Тест завершён", message: "{{entityFullName}} завершает тест «{{quizName}}»" },
  },
  assigned: {
    title: "Тест назначен",
    wish: "Назначение теста",
    about: "Уведомлять, когда назначен тест",
    on: { title: "Тест назначен", message: "Вам назначен тест «{{quizName}}»" },
  },
};
