/**
 * Ukrainian texts for an employee's page: the information boxes, the back buttons, the page of
 * leaders and the lists that belong to one employee. The boxes are spread among the feature's
 * components and the lists among its pages, so their top-level keys share a namespace with the
 * other groups there. Status labels repeat those of the list texts, and the dismissal reasons in
 * the job box repeat those of the selection field in the action texts. A reworded label has to be
 * changed in each of these places to stay consistent. The space at the start of `scheduleHours`
 * separates the unit from a number before it.
 */
export const boxes = {
  mainInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: {
      email: "Електронна пошта",
      status: "Статус",
      role: "Роль",
      hireDate: "Дата прийняття на роботу",
      dismissalDate: "Дата звільнення",
      dismissalType: "Причина звільнення",
      phone: "Телефон",
      birthDate: "Дата народження",
      gender: "Стать",
      office: "Офіс",
    },
    text: {
      status: { active: "Активний", blocked: "Заблокований", archived: "Звільнений", inactive: "Неактивний", invited: "Запрошений" },
    },
  },
  jobInfoBox: {
    sectionTitle: "Інформація про роботу",
    iconTooltip: {
      position: "Посада",
      department: "Відділ",
      timetableName: "Графік",
      salary: "Зарплата",
      employment: "Тип зайнятості",
    },
    text: {
      backTo: "Назад: {{user}}",
      scheduleHours: " год",
      dismissed: "Звільнення за рішенням компанії",
      mutualAgreement: "За згодою сторін",
      resigned: "За власним бажанням",
    },
    chip: { testPeriod: "Випробувальний термін" },
  },
  addressInfoBox: {
    sectionTitle: "Адреса",
    iconTooltip: { country: "Країна", city: "Місто", address: "Адреса", postalCode: "Поштовий індекс" },
  },
  leadersInfoBox: {
    title: "Керівники",
    supervisor: { immediate: "Безпосередній керівник", department: "Керівник відділу", groupHead: "Керівник групи" },
    buttons: { showFullList: "Показати весь список" },
  },
  candidateBox: { title: "Кандидат" },
};

/**
 * These labels are complete sentences without placeholders, one for each place the viewer can
 * return to. In the assembled texts they are found under `pages.info`, next to the pages that come
 * from `lists`.
 */
export const info = {
  goBackButtonTitle: "Назад до співробітників",
  goBackButtonTitleSingle: "Назад до співробітника",
  gaBackButtonToKanban: "Назад до канбану",
  goBackButtonTitleLeaveRequests: "Назад до заявок на відсутність",
  goBackButtonTitleLeaders: "Назад до керівників",
};

/**
 * The back title needs a value called `name`; the job box's `backTo` needs `user` instead. The
 * name column is spelled with a typographic apostrophe, so a search for the word with a straight
 * one doesn't find it.
 */
export const leaders = {
  goBackTitle: "Назад: {{name}}",
  pageTitle: "Керівники",
  columnTitle: { name: "Ім’я", position: "Посада", department: "Відділ" },
  tooltip: { reloadList: "Оновити список керівників" },
};

/** Texts of the lists on an employee's page. */
export const lists = {
  surveys: {
    pageTitle: "Результати опитувань",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список опитувань співробітника" },
    columnTitle: { name: "Назва", created: "Створено" },
  },
  quizzes: {
    pageTitle: "Результати тестів",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список тестів співробітника" },
    columnTitle: { name: "Назва", status: "Статус", created: "Створено" },
  },
  evaluations: {
    pageTitle: "Оцінювання",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список оцінювань співробітника" },
    columnTitle: { name: "Назва", progress: "Прогрес", status: "Статус", updated: "Оновлено" },
  },
  assignedProcesses: {
    pageTitle: "Процеси",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список активних процесів" },
    inputPlaceholder: { search: "Пошук процесів" },
    processType: { myProcess: "Процеси співробітника", responsible: "Процеси, за які відповідає" },
  },
  leaveRequest: {
    pageTitle: "Заявки на відсутність",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список заявок" },
    columnTitle: { policy: "Відсутність", leaveRequest: "Статус", date: "Дата", created: "Створено" },
  },
  leaveAccrualsHistory: {
    pageTitle: "Історія нарахувань",
    goBackTitle: "Назад: {{name}}",
    goBackButtonAccrualsHistory: "Назад до історії нарахувань",
    tooltip: { reloadList: "Оновити історію нарахувань" },
  },
  assign: {
    pageTitle: "Призначені опитування й тести",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список" },
    columnTitle: { name: "Назва", assignedBy: "Призначив", assigned: "Призначено" },
  },
};
