/**
 * Holds the Russian texts under the same paths as the English ones, so a key that is added, moved
 * or renamed there has to change here as well. Only the plural forms differ, because Russian has
 * more of them than English. i18next picks the suffix from `count` by the language's plural rules:
 * 1 and 21 use `candidates_one`, 2 to 4 and 22 use `candidates_few`, and 0, 5 to 20 and 25 use
 * `candidates_many`. Fractions such as 1.5 use `candidates_other`, whose wording here equals that
 * of `candidates_few`. The placeholder in double braces must stay untranslated, since it is
 * replaced with the number.
 */
export default {
  navMenu: { kanban: "Канбан" },
  helmet: "Канбан",
  rolesBlock: {
    title: "Канбан",
    primary: { kanban: { module: "Канбан: просмотр" } },
    secondary: { kanban: { module: "Просмотр списка досок и досок вакансий." } },
  },
  components: {
    vacanciesSidebarList: { buttonLabel: { loadMore: "Загрузить еще" } },
    vacancyCard: {
      numberOfCandidates: "Всего кандидатов",
      candidatesInProgress: "Активных кандидатов",
      createAt: "Создано",
      updateAt: "Обновлено",
    },
    board: {
      infoPlug: { noSteps: "В вакансии нет этапов", addStep: "Добавить этапы", goToVacancy: "К вакансии" },
    },
    boardDroppableContainer: {
      candidates_one: "{{count}} кандидат",
      candidates_few: "{{count}} кандидата",
      candidates_many: "{{count}} кандидатов",
      candidates_other: "{{count}} кандидата",
      noCandidates: "Нет кандидатов",
      unnamed: "Без имени",
    },
    stepBoxStepper: { activatedAt: "Этап начат:" },
  },
  confirms: {
    title: "Чем закончился предыдущий этап?",
    tooltip: { successThisStep: "Этап пройден", rejectThisStep: "Этап не пройден" },
    buttonLabel: { resetStep: "Сбросить" },
  },
  modals: {
    addCandidate: { title: "Добавить кандидата" },
    candidate: { deleted: "Этот кандидат удален" },
    stepBoxStepper: { noteTooltip: "Заметка" },
  },
  pages: {
    board: {
      sidePanelTitle: { listPanel: "Вакансии" },
      tooltip: {
        profile: "Профиль кандидата",
        comments: "Комментарии к кандидату",
        history: "История кандидата",
        backToKanbanMain: "Назад к канбану",
        vacancy: "К вакансии",
        toggleListPanel: "Показать список вакансий",
        reloadPage: "Обновить страницу",
        addExistsCandidate: "Добавить существующего кандидата",
        addCandidate: "Добавить нового кандидата",
      },
    },
    vacancies: {
      pageTitle: { kanban: "Канбан" },
      tooltip: { reloadPage: "Обновить страницу" },
      inputPlaceholder: { searchVacancies: "Поиск вакансий" },
      infoPlug: { noDataBySearch: "По этому запросу ничего не найдено", noData: "Нет данных" },
      buttonLabel: { createVacancy: "Добавить вакансию" },
      returnText: { toKanban: "Назад к канбану" },
    },
  },
};
