/**
 * Holds the Ukrainian wording for quizzes themselves, as opposed to their results: labels for
 * fixed values, then texts for components, pages and change messages. Each export is a tree whose
 * key paths are the lookup names, so a key has to stay the same in every language. The keys under
 * `status`, `type` and `resultStatus` are state names rather than wording. A finished result reads
 * as "being checked" here, because passed and failed have labels of their own.
 */
export const constants = {
  status: { active: "Активний", block: "Заблокований" },
  questions: { type: { open: "Відкрите", variants: "З варіантами" } },
  resultStatus: { notStarted: "Не розпочато", started: "Розпочато", finished: "На перевірці", failed: "Не складено", passed: "Складено" },
};

/**
 * The keys `true` and `false` under `backtrack` let a boolean serve as the last part of the path.
 * Placeholders take bare values: `percent` 70 gives "70%", and `index` is inserted as passed, so
 * the caller decides where numbering starts. The 5000 in the description message is plain text, so
 * it does not follow a change of the limit by itself.
 */
export const components = {
  autoTestAlert: {
    autoTest: "Після проходження тесту результат визначиться автоматично.",
    responsible: "Після проходження тесту результат має визначити відповідальний співробітник.",
  },
  actionMenu: {
    title: {
      preview: "Попередній перегляд",
      activate: "Активувати",
      block: "Заблокувати",
      link: "Призначити тест",
      assigned: "Активні призначення",
      copyLink: "Копіювати посилання на тест",
    },
  },
  filters: {
    type: { candidate: "Кандидат", user: "Співробітник" },
    dropdownLabel: { status: "Статус", respondent: "Респондент" },
    dropdownPlaceholder: { status: "Виберіть статус", respondent: "Виберіть респондента" },
  },
  form: {
    sectionTitle: { description: "Опис" },
    fieldLabel: {
      status: "Статус",
      time: "Обмеження часу (хв)",
      passGrade: "Прохідний бал (%)",
      backtrack: "Можливість повернутися до попереднього запитання",
    },
  },
  forms: {
    validation: {
      status: { required: "Виберіть статус" },
      description: { max: "Опис не може бути довшим за 5000 символів" },
      responsible: { userId: { required: "Виберіть співробітника" } },
      questions: { required: "Додайте хоча б одне запитання кнопкою нижче", questionId: { required: "Виберіть запитання" } },
    },
  },
  formQuestionsField: {
    title: "Запитання {{index}}",
    buttons: { selectQuestions: "Вибрати запитання" },
    alert: "Щоб створити тест, додайте кнопкою нижче хоча б одне запитання",
  },
  quizFormFields: {
    responsibleUsersField: {
      title: "Відповідальний співробітник {{index}}",
      buttons: { addResponsible: "Додати відповідального" },
      alert: "Додайте відповідального співробітника, який перевірить результат тесту",
    },
  },
  mainInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: {
      vacanciesNames: "Назви вакансій",
      status: "Статус",
      passGrade: "Прохідний бал",
      backtrack: "Можливість повернутися до попереднього запитання",
    },
    text: {
      passGrade: "{{percent}}%",
      backtrack: { true: "Повертатися до запитань можна", false: "Повертатися до запитань не можна" },
      responsible: "Відповідальні співробітники",
    },
  },
  responsibleUsers: { tooltip: { responsible: "Відповідальний співробітник" } },
  multiSelectField: { label: "Тести", placeholder: "Виберіть тести" },
  singleSelectField: { label: "Тест", placeholder: "Виберіть тест", dialogTitle: "Виберіть тест" },
  simpleListBox: { common: { title: { quizzes: "Тести" } } },
};

/**
 * `backToQuizzes` occurs twice with different wording: on the create page it names the list of
 * quizzes, on the edit page the single quiz.
 */
export const pages = {
  list: {
    pageTitle: { quizzes: "Тести" },
    columnTitle: { name: "Назва", results: "Результати", status: "Статус" },
    inputPlaceholder: { search: "Пошук тестів" },
    tooltip: { reloadList: "Оновити список тестів", addQuiz: "Додати тест" },
  },
  create: { title: { addQuiz: "Додати тест" }, buttons: { backToQuizzes: "Назад до тестів" } },
  edit: { buttons: { backToQuizzes: "Назад до тесту" } },
  info: { goBackButtonTitle: "Назад до тестів", text: { note: "Нотатки" } },
  preview: {
    button: { backToQuiz: "Назад до тесту" },
    success: "Дякуємо!",
    successDescription: "Ваші відповіді прийнято, сторінку можна закрити",
  },
};

/**
 * `message` is put between the quotation marks, so it should be passed without its own.
 */
export const module = {
  notification: {
    create: { message: "Тест «{{message}}» створено" },
    update: { message: "Тест «{{message}}» оновлено" },
    delete: { message: "Тест «{{message}}» видалено" },
  },
};
