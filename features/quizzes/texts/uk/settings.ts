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

export const notices = {
  title: "Тести",
  complete: {
    title: "Тест завершено",
    wish: "Завершення тесту",
    about: "Сповіщати, коли тест завершено",
    on: { title: "Тест завершено", message: "{{entityFullName}} завершує тест «{{quizName}}»" },
  },
  assigned: {
    title: "Тест призначено",
    wish: "Призначення тесту",
    about: "Сповіщати, коли призначено тест",
    on: { title: "Тест призначено", message: "Вам призначено тест «{{quizName}}»" },
  },
};
