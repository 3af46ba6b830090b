/**
 * Russian texts for the employee list, its filters and the dashboard widgets. The four status
 * labels here are spread into both the status column and the status filter, so one edit changes
 * both. `archived` is written separately in each place and has to be edited twice.
 */
const statuses = { active: "Активный", inactive: "Неактивный", invited: "Приглашен", blocked: "Заблокирован" };

export const list = {
  pageTitle: { users: "Сотрудники" },
  inputPlaceholder: { search: "Поиск сотрудников" },
  tooltip: {
    invite: "Пригласить сотрудника",
    toggleFilter: "Показать или скрыть фильтры",
    reloadList: "Обновить список сотрудников",
    addUser: "Добавить сотрудника",
    departmentsTree: "Карта компании",
    invitations: "Приглашения",
  },
  columnTitle: {
    name: "Имя",
    role: "Роль",
    department: "Отдел",
    status: "Статус",
    payroll: "Зарплата",
    age: "Возраст",
    birthday: "День рождения",
    tenure: "Стаж",
    anniversary: "Годовщина",
    email: "Электронная почта",
    phone: "Телефон",
  },
  columnText: { status: { ...statuses, archived: "Уволен" } },
};

/**
 * `type` holds the choices of the status filter: the shared labels with "all" in front and
 * `archived` at the end. The keys of `testPeriod` are the values in `testPeriodFilters`.
 */
export const filters = {
  dropdownLabel: { contactType: "Тип контакта", status: "Статус", testPeriod: "Испытательный срок" },
  dropdownPlaceholder: { status: "Выберите статус", testPeriod: "Выберите испытательный срок" },
  type: { all: "Все", ...statuses, archived: "Уволен" },
  testPeriod: { all: "Все", onTestPeriod: "На испытательном сроке", notOnTestPeriod: "Не на испытательном сроке" },
};

/**
 * The widget code builds paths such as `widgets.todayBirthDays.mockUser` and fills {{number}} with
 * 1, 2 and 3. The quoted statuses in `count.about` repeat labels from `statuses` and don't follow
 * when those are reworded.
 */
export const widgets = {
  day: { today: "Сегодня", tomorrow: "Завтра" },
  whole: { birthday: "Дата рождения:", anniversary: "Дата приема на работу:" },
  todayBirthDays: {
    name: "Сотрудники: дни рождения",
    title: "Дни рождения",
    empty: "Дней рождения нет",
    mockUser: "Сотрудник {{number}}",
    tooltip: { fullList: "Полный список" },
  },
  todayWorkAnniversaryDays: {
    name: "Сотрудники: годовщины",
    title: "Годовщины",
    empty: "Сегодня нет годовщин",
    mockUser: "Сотрудник {{number}}",
    tooltip: { fullList: "Полный список" },
  },
  count: {
    name: "Сотрудники: количество",
    about: "Если ничего не выбрано, показывает количество сотрудников со статусом «Активный», «Приглашен» или «Заблокирован»",
  },
};
