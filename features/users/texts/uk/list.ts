/**
 * Ukrainian texts for the employee list, its filters and the dashboard widgets. The column and the
 * filter for the status both spread these four labels, and each adds its own `archived`, so a new
 * wording for dismissed employees has to be entered in both.
 */
const statuses = { active: "Активний", inactive: "Неактивний", invited: "Запрошений", blocked: "Заблокований" };

export const list = {
  pageTitle: { users: "Співробітники" },
  inputPlaceholder: { search: "Пошук співробітників" },
  tooltip: {
    invite: "Запросити співробітника",
    toggleFilter: "Показати або сховати фільтри",
    reloadList: "Оновити список співробітників",
    addUser: "Додати співробітника",
    departmentsTree: "Карта компанії",
    invitations: "Запрошення",
  },
  columnTitle: {
    name: "Ім’я",
    role: "Роль",
    department: "Відділ",
    status: "Статус",
    payroll: "Зарплата",
    age: "Вік",
    birthday: "День народження",
    tenure: "Стаж",
    anniversary: "Річниця",
    email: "Електронна пошта",
    phone: "Телефон",
  },
  columnText: { status: { ...statuses, archived: "Звільнений" } },
};

/**
 * Filters of the widget that counts employees look up `type` and `testPeriod` by path under
 * `components.filters`. Renaming either group, or moving this object, would cut them off from
 * their labels.
 */
export const filters = {
  dropdownLabel: { contactType: "Тип контакту", status: "Статус", testPeriod: "Випробувальний термін" },
  dropdownPlaceholder: { status: "Виберіть статус", testPeriod: "Виберіть випробувальний термін" },
  type: { all: "Усі", ...statuses, archived: "Звільнений" },
  testPeriod: { all: "Усі", onTestPeriod: "На випробувальному терміні", notOnTestPeriod: "Не на випробувальному терміні" },
};

/**
 * Both day widgets read the same keys, `title`, `empty`, `mockUser` and `tooltip.fullList`, from
 * their own group, so the two groups must keep the same shape. `count.about` quotes three status
 * labels word for word.
 */
export const widgets = {
  day: { today: "Сьогодні", tomorrow: "Завтра" },
  whole: { birthday: "Дата народження:", anniversary: "Дата прийняття на роботу:" },
  todayBirthDays: {
    name: "Співробітники: дні народження",
    title: "Дні народження",
    empty: "Днів народження немає",
    mockUser: "Співробітник {{number}}",
    tooltip: { fullList: "Повний список" },
  },
  todayWorkAnniversaryDays: {
    name: "Співробітники: річниці",
    title: "Річниці",
    empty: "Сьогодні немає річниць",
    mockUser: "Співробітник {{number}}",
    tooltip: { fullList: "Повний список" },
  },
  count: {
    name: "Співробітники: кількість",
    about: "Якщо нічого не вибрано, показує кількість співробітників зі статусом «Активний», «Запрошений» або «Заблокований»",
  },
};
