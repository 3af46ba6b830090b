/**
 * Russian wording for a box of assigned survey and quiz links and its delete action. The {{name}}
 * placeholder is filled in on lookup.
 */
export default {
  components: {
    assignedLinksBox: {
      title: "Назначенные ссылки",
      button: { showFullList: "Показать весь список" },
      message: { linkCopied: { survey: "Ссылка на опрос скопирована", quiz: "Ссылка на тест скопирована" } },
      tooltip: { surveyIcon: "Опрос", quizIcon: "Тест", copyLink: "Копировать ссылку" },
    },
    actionMenu: { delete: "Удалить", confirmDelete: "Удалить ссылку «{{name}}»?" },
  },
};
