/**
 * Russian texts for finding and choosing candidates: the filters, the selection fields with the
 * action menu, and the list page. The filters tell the current stage (step) from a stage that was
 * reached (reachedStep), so their labels must stay distinct. The error of createdAtTo is for a
 * range whose end lies before its start.
 */
export const filters = {
  recruiter: { label: "Рекрутеры", placeholder: "Выберите рекрутеров" },
  step: { label: "Текущий этап", placeholder: "Выберите текущие этапы" },
  reachedStep: { label: "Достигнутый этап", placeholder: "Выберите достигнутые этапы" },
  createdAtFrom: { label: "Создан (с)", placeholder: "Выберите дату создания" },
  createdAtTo: { label: "Создан (по)", placeholder: "Выберите дату создания", error: "Эта дата не может быть раньше первой" },
  employment: { notSelected: "Не выбрано" },
  dropdownLabel: { contactType: "Тип контакта" },
  status: { label: "Статус", placeholder: "Выберите статус" },
  type: { all: "Все", active: "Активные", archived: "Архивные" },
};

/**
 * useCandidateCommands builds keys from the names under actionMenu.title, for example
 * text("addVacancy"), so a search for the full key path does not find these uses.
 */
export const listParts = {
  actionMenu: {
    title: {
      comments: "Комментарии",
      createUser: "Добавить сотрудника",
      add: "Добавить",
      addVacancy: "Добавить вакансию",
      history: "История",
      assign: "Назначить",
      assignQuiz: "Назначить тест",
    },
  },
  singleSelectField: { label: "Кандидат", placeholder: "Выберите кандидата", dialogTitle: "Выберите кандидата" },
  multiSelectField: { label: "Кандидаты", placeholder: "Выберите кандидатов", dialogTitle: "Выберите кандидатов" },
  hiringStatusInputSelectField: {
    label: "Статус найма",
    placeholder: "Выберите статус найма",
    type: { all: "Все", active: "Активные", archived: "Архивные" },
  },
};

/**
 * Ends up under pages.list, not under components like the other two exports. The statuses are
 * singular here because they describe one candidate, whereas the filter uses plurals.
 */
export const list = {
  pageTitle: { candidates: "Кандидаты" },
  inputPlaceholder: { search: "Поиск кандидатов" },
  columnTitle: { name: "Имя", vacancy: "Вакансия", phone: "Телефон", status: "Статус" },
  columnText: { status: { active: "Активный", archived: "Архивный" } },
  tooltip: {
    viewSelection: "Выберите вид",
    reloadList: "Обновить список кандидатов",
    addCandidate: "Добавить кандидата",
  },
};
