/**
 * Russian texts for an employee's page: the information boxes, the back buttons, the page of
 * leaders and the lists that belong to one employee. The texts are plain strings found by their
 * keys, so a value can be reworded freely, while a renamed key has to change in each language and
 * wherever it is looked up. Names in double braces are filled in at run time and must stay as
 * spelled. The status labels are written out again here, apart from those in the list texts, so a
 * new wording has to be entered in both. `scheduleHours` starts with a space, so it can directly
 * follow a number.
 */
export const boxes = {
  mainInfoBox: {
    sectionTitle: "Основная информация",
    iconTooltip: {
      email: "Электронная почта",
      status: "Статус",
      role: "Роль",
      hireDate: "Дата приема на работу",
      dismissalDate: "Дата увольнения",
      dismissalType: "Причина увольнения",
      phone: "Телефон",
      birthDate: "Дата рождения",
      gender: "Пол",
      office: "Офис",
    },
    text: { status: { active: "Активный", blocked: "Заблокирован", archived: "Уволен", inactive: "Неактивный", invited: "Приглашен" } },
  },
  jobInfoBox: {
    sectionTitle: "Информация о работе",
    iconTooltip: {
      position: "Должность",
      department: "Отдел",
      timetableName: "График",
      salary: "Зарплата",
      employment: "Тип занятости",
    },
    text: {
      backTo: "Назад: {{user}}",
      scheduleHours: " ч",
      dismissed: "Увольнение по решению компании",
      mutualAgreement: "По соглашению сторон",
      resigned: "По собственному желанию",
    },
    chip: { testPeriod: "Испытательный срок" },
  },
  addressInfoBox: {
    sectionTitle: "Адрес",
    iconTooltip: { country: "Страна", city: "Город", address: "Адрес", postalCode: "Почтовый индекс" },
  },
  leadersInfoBox: {
    title: "Руководители",
    supervisor: { immediate: "Непосредственный руководитель", department: "Руководитель отдела", groupHead: "Руководитель группы" },
    buttons: { showFullList: "Показать весь список" },
  },
  candidateBox: { title: "Кандидат" },
};

/**
 * Each label names a different place to return to, and none takes a value. The first two differ
 * only in number: `goBackButtonTitle` leads to the employees, `goBackButtonTitleSingle` to one
 * employee.
 */
export const info = {
  goBackButtonTitle: "Назад к сотрудникам",
  goBackButtonTitleSingle: "Назад к сотруднику",
  gaBackButtonToKanban: "Назад к канбану",
  goBackButtonTitleLeaveRequests: "Назад к заявкам на отсутствие",
  goBackButtonTitleLeaders: "Назад к руководителям",
};

/**
 * `goBackTitle` expects a value called `name`, as do the back titles in `lists`, whereas `backTo`
 * in the job box expects `user`. A text copied from one to the other needs its placeholder changed
 * too.
 */
export const leaders = {
  goBackTitle: "Назад: {{name}}",
  pageTitle: "Руководители",
  columnTitle: { name: "Имя", position: "Должность", department: "Отдел" },
  tooltip: { reloadList: "Обновить список руководителей" },
};

/** Texts of the lists on an employee's page. */
export const lists = {
  surveys: {
    pageTitle: "Результаты опросов",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список опросов сотрудника" },
    columnTitle: { name: "Название", created: "Создано" },
  },
  quizzes: {
    pageTitle: "Результаты тестов",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список тестов сотрудника" },
    columnTitle: { name: "Название", status: "Статус", created: "Создано" },
  },
  evaluations: {
    pageTitle: "Оценивание",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список оцениваний сотрудника" },
    columnTitle: { name: "Название", progress: "Прогресс", status: "Статус", updated: "Обновлено" },
  },
  assignedProcesses: {
    pageTitle: "Процессы",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список активных процессов" },
    inputPlaceholder: { search: "Поиск процессов" },
    processType: { myProcess: "Процессы сотрудника", responsible: "Процессы, за которые отвечает" },
  },
  leaveRequest: {
    pageTitle: "Заявки на отсутствие",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список заявок" },
    columnTitle: { policy: "Отсутствие", leaveRequest: "Статус", date: "Дата", created: "Создано" },
  },
  leaveAccrualsHistory: {
    pageTitle: "История начислений",
    goBackTitle: "Назад: {{name}}",
    goBackButtonAccrualsHistory: "Назад к истории начислений",
    tooltip: { reloadList: "Обновить историю начислений" },
  },
  assign: {
    pageTitle: "Назначенные опросы и тесты",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список" },
    columnTitle: { name: "Название", assignedBy: "Назначил", assigned: "Назначено" },
  },
};
