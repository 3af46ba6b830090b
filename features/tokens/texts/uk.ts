/**
 * Ukrainian wording for the box of assigned links, with the same keys as the Russian texts. The
 * {{name}} placeholder must keep its exact spelling.
 */
export default {
  components: {
    assignedLinksBox: {
      title: "Призначені посилання",
      button: { showFullList: "Показати весь список" },
      message: { linkCopied: { survey: "Посилання на опитування скопійовано", quiz: "Посилання на тест скопійовано" } },
      tooltip: { surveyIcon: "Опитування", quizIcon: "Тест", copyLink: "Копіювати посилання" },
    },
    actionMenu: { delete: "Видалити", confirmDelete: "Видалити посилання «{{name}}»?" },
  },
};
