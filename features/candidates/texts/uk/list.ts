export const filters = {
  recruiter: { label: "Рекрутери", placeholder: "Оберіть рекрутерів" },
  step: { label: "Поточний етап", placeholder: "Оберіть поточні етапи" },
  reachedStep: { label: "Досягнутий етап", placeholder: "Оберіть досягнуті етапи" },
  createdAtFrom: { label: "Створено (з)", placeholder: "Оберіть дату створення" },
  createdAtTo: { label: "Створено (до)", placeholder: "Оберіть дату створення", error: "Ця дата не може бути раніше першої" },
  employment: { notSelected: "Не обрано" },
  dropdownLabel: { contactType: "Тип контакту" },
  status: { label: "Статус", placeholder: "Оберіть статус" },
  type: { all: "Усі", active: "Активні", archived: "Архівні" },
};

export const listParts = {
  actionMenu: {
    title: {
      comments: "Коментарі",
      createUser: "Створити співробітника",
      add: "Додати",
      addVacancy: "Додати вакансію",
      history: "Історія",
      assign: "Призначити",
      assignQuiz: "Призначити тест",
    },
  },
  singleSelectField: { label: "Кандидат", placeholder: "Оберіть кандидата", dialogTitle: "Оберіть кандидата" },
  multiSelectField: { label: "Кандидати", placeholder: "Оберіть кандидатів", dialogTitle: "Оберіть кандидатів" },
  hiringStatusInputSelectField: {
    label: "Статус найму",
    placeholder: "Оберіть статус найму",
    type: { all: "Усі", active: "Активні", archived: "Архівні" },
  },
};

export const list = {
  pageTitle: { candidates: "Кандидати" },
  inputPlaceholder: { search: "Пошук кандидатів" },
  columnTitle: { name: "Ім’я", vacancy: "Вакансія", phone: "Телефон", status: "Статус" },
  columnText: { status: { active: "Активний", archived: "Архівний" } },
  tooltip: {
    viewSelection: "Оберіть вигляд",
    reloadList: "Оновити список кандидатів",
    addCandidate: "Створити кандидата",
  },
};
