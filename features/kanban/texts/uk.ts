/**
 * Holds the Ukrainian texts, loaded when the language code is "uk", under the same paths as the
 * English and Russian ones. Code refers to the paths only, so the wording can change freely, but a
 * path must stay the same in all three languages. The plural suffixes follow the same number
 * groups as in Russian: 1 and 21 take `candidates_one`, 3 and 24 take `candidates_few`, 11 and 30
 * take `candidates_many`, and fractions take `candidates_other`. Unlike in Russian, the forms for
 * `candidates_few` and `candidates_other` are worded differently, so one cannot be copied to the
 * other.
 */
export default {
  navMenu: { kanban: "Канбан" },
  helmet: "Канбан",
  rolesBlock: {
    title: "Канбан",
    primary: { kanban: { module: "Канбан: перегляд" } },
    secondary: { kanban: { module: "Перегляд списку дошок і дошок вакансій." } },
  },
  components: {
    vacanciesSidebarList: { buttonLabel: { loadMore: "Завантажити ще" } },
    vacancyCard: {
      numberOfCandidates: "Усього кандидатів",
      candidatesInProgress: "Активних кандидатів",
      createAt: "Створено",
      updateAt: "Оновлено",
    },
    board: {
      infoPlug: {
        noSteps: "У вакансії немає етапів",
        addStep: "Додати етапи",
        goToVacancy: "До вакансії",
      },
    },
    boardDroppableContainer: {
      candidates_one: "{{count}} кандидат",
      candidates_few: "{{count}} кандидати",
      candidates_many: "{{count}} кандидатів",
      candidates_other: "{{count}} кандидата",
      noCandidates: "Немає кандидатів",
      unnamed: "Без імені",
    },
    stepBoxStepper: { activatedAt: "Етап розпочато:" },
  },
  confirms: {
    title: "Як завершився попередній етап?",
    tooltip: { successThisStep: "Етап пройдено", rejectThisStep: "Етап не пройдено" },
    buttonLabel: { resetStep: "Скинути" },
  },
  modals: {
    addCandidate: { title: "Додати кандидата" },
    candidate: { deleted: "Цього кандидата видалено" },
    stepBoxStepper: { noteTooltip: "Нотатка" },
  },
  pages: {
    board: {
      sidePanelTitle: { listPanel: "Вакансії" },
      tooltip: {
        profile: "Профіль кандидата",
        comments: "Коментарі до кандидата",
        history: "Історія кандидата",
        backToKanbanMain: "Назад до канбану",
        vacancy: "До вакансії",
        toggleListPanel: "Показати список вакансій",
        reloadPage: "Оновити сторінку",
        addExistsCandidate: "Додати наявного кандидата",
        addCandidate: "Додати нового кандидата",
      },
    },
    vacancies: {
      pageTitle: { kanban: "Канбан" },
      tooltip: { reloadPage: "Оновити сторінку" },
      inputPlaceholder: { searchVacancies: "Пошук вакансій" },
      infoPlug: { noDataBySearch: "За цим запитом нічого не знайдено", noData: "Немає даних" },
      buttonLabel: { createVacancy: "Додати вакансію" },
      returnText: { toKanban: "Назад до канбану" },
    },
  },
};
