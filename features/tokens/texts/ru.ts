export default {
  components: {
    assignedLinksBox: {
      title: "Назначенные ссылки",
      button: { showFullList: "Показать весь список" },
      message: { linkCopied: { survey: "Ссылка на форму скопирована", quiz: "Ссылка на тест скопирована" } },
      tooltip: { surveyIcon: "Форма", quizIcon: "Тест", copyLink: "Копировать ссылку" },
    },
    actionMenu: { delete: "Удалить" },
  },
};
