/**
 * Ukrainian texts for finding and choosing candidates: the filters, the selection fields with the
 * action menu, and the list page. The labels of step and reachedStep separate the stage a
 * candidate is at now from one already reached. createdAtFrom and createdAtTo form a range, and
 * the error belongs to the end date because that one is compared with the first.
 */
export const filters = {
  recruiter: { label: "Рекрутери", placeholder: "Виберіть рекрутерів" },
  step: { label: "Поточний етап", placeholder: "Виберіть поточні етапи" },
  reachedStep: { label: "Досягнутий етап", placeholder: "Виберіть досягнуті етапи" },
  createdAtFrom: { label: "Створено (з)", placeholder: "Виберіть дату створення" },
  createdAtTo: { label: "Створено (до)", placeholder: "Виберіть дату створення", error: "Ця дата не може бути раніше першої" },
  employment: { notSelected: "Не вибрано" },
  dropdownLabel: { contactType: "Тип контакту" },
  status: { label: "Статус", placeholder: "Виберіть статус" },
  type: { all: "Усі", active: "Активні", archived: "Архівні" },
};

/**
 * The names under actionMenu.title are passed as plain strings by useCandidateCommands, so
 * renaming one here needs the same change there.
 */
export const listParts = {
  actionMenu: {
    title: {
      comments: "Коментарі",
      createUser: "Додати співробітника",
      add: "Додати",
      addVacancy: "Додати вакансію",
      history: "Історія",
      assign: "Призначити",
      assignQuiz: "Призначити тест",
    },
  },
  singleSelectField: { label: "Кандидат", placeholder: "Виберіть кандидата", dialogTitle: "Виберіть кандидата" },
  multiSelectField: { label: "Кандидати", placeholder: "Виберіть кандидатів", dialogTitle: "Виберіть кандидатів" },
  hiringStatusInputSelectField: {
    label: "Статус найму",
    placeholder: "Виберіть статус найму",
    type: { all: "Усі", active: "Активні", archived: "Архівні" },
  },
};

/**
 * uk.ts nests this object under pages.list, while filters and listParts go under components. The
 * status texts describe a single candidate and are therefore singular, unlike those of the filter.
 */
export const list = {
  pageTitle: { candidates: "Кандидати" },
  inputPlaceholder: { search: "Пошук кандидатів" },
  columnTitle: { name: "Ім’я", vacancy: "Вакансія", phone: "Телефон", status: "Статус" },
  columnText: { status: { active: "Активний", archived: "Архівний" } },
  tooltip: {
    viewSelection: "Виберіть вигляд",
    reloadList: "Оновити список кандидатів",
    addCandidate: "Додати кандидата",
  },
};
