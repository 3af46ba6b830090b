/**
 * Supplies the Russian wording for tests and forms the base of the Russian bundle, which spreads
 * these exports first. Constants reach the top level unchanged, while components, pages and
 * notifications are merged with those of other sources. An export added here under a new name
 * therefore also appears at the top level of the bundle, unless a later key there replaces it.
 */
export const constants = {
  status: { active: "Активный", block: "Заблокирован" },
  questions: { type: { open: "Открытый", variants: "С вариантами" } },
  resultStatus: { notStarted: "Не начат", started: "Начат", finished: "На проверке", failed: "Не сдан", passed: "Сдан" },
};

/**
 * Top-level names in this group share one namespace with the components of settings, links and
 * external texts, and those are merged later, so a repeated name would replace the entry here with
 * all its nested strings. Both title slots print index unchanged: 3 gives "Вопрос 3" and
 * "Ответственный сотрудник 3". The 5000-character limit and the minimum of one question are stated
 * in words only, so the rules that trigger these messages have to be kept in step separately.
 */
export const components = {
  autoTestAlert: {
    autoTest: "После прохождения теста результат определится автоматически.",
    responsible: "После прохождения теста результат должен определить ответственный сотрудник.",
  },
  actionMenu: {
    title: {
      preview: "Предварительный просмотр",
      activate: "Активировать",
      block: "Заблокировать",
      link: "Назначить тест",
      assigned: "Активные назначения",
      copyLink: "Копировать ссылку на тест",
    },
  },
  filters: {
    type: { candidate: "Кандидат", user: "Сотрудник" },
    dropdownLabel: { status: "Статус", respondent: "Респондент" },
    dropdownPlaceholder: { status: "Выберите статус", respondent: "Выберите респондента" },
  },
  form: {
    sectionTitle: { description: "Описание" },
    fieldLabel: {
      status: "Статус",
      time: "Ограничение времени (мин)",
      passGrade: "Проходной балл (%)",
      backtrack: "Возможность вернуться к предыдущему вопросу",
    },
  },
  forms: {
    validation: {
      status: { required: "Выберите статус" },
      description: { max: "Описание не может быть длиннее 5000 символов" },
      responsible: { userId: { required: "Выберите сотрудника" } },
      questions: { required: "Добавьте хотя бы один вопрос кнопкой ниже", questionId: { required: "Выберите вопрос" } },
    },
  },
  formQuestionsField: {
    title: "Вопрос {{index}}",
    buttons: { selectQuestions: "Выбрать вопросы" },
    alert: "Чтобы создать тест, добавьте кнопкой ниже хотя бы один вопрос",
  },
  quizFormFields: {
    responsibleUsersField: {
      title: "Ответственный сотрудник {{index}}",
      buttons: { addResponsible: "Добавить ответственного" },
      alert: "Добавьте ответственного сотрудника, который проверит результат теста",
    },
  },
  mainInfoBox: {
    sectionTitle: "Основная информация",
    iconTooltip: {
      vacanciesNames: "Названия вакансий",
      status: "Статус",
      passGrade: "Проходной балл",
      backtrack: "Возможность вернуться к предыдущему вопросу",
    },
    text: {
      passGrade: "{{percent}}%",
      backtrack: { true: "Возвращаться к вопросам можно", false: "Возвращаться к вопросам нельзя" },
      responsible: "Ответственные сотрудники",
    },
  },
  responsibleUsers: { tooltip: { responsible: "Ответственный сотрудник" } },
  multiSelectField: { label: "Тесты", placeholder: "Выберите тесты" },
  singleSelectField: { label: "Тест", placeholder: "Выберите тест", dialogTitle: "Выберите тест" },
  simpleListBox: { common: { title: { quizzes: "Тесты" } } },
};

/**
 * The names list, create, edit, info and preview are taken at the shared pages level of the
 * bundle; the question, collection and result pages reuse some of them without conflict because
 * they sit under their own keys.
 */
export const pages = {
  list: {
    pageTitle: { quizzes: "Тесты" },
    columnTitle: { name: "Название", results: "Результаты", status: "Статус" },
    inputPlaceholder: { search: "Поиск тестов" },
    tooltip: { reloadList: "Обновить список тестов", addQuiz: "Добавить тест" },
  },
  create: { title: { addQuiz: "Добавить тест" }, buttons: { backToQuizzes: "Назад к тестам" } },
  edit: { buttons: { backToQuizzes: "Назад к тесту" } },
  info: { goBackButtonTitle: "Назад к тестам", text: { note: "Заметки" } },
  preview: {
    button: { backToQuiz: "Назад к тесту" },
    success: "Спасибо!",
    successDescription: "Ваши ответы приняты, страницу можно закрыть",
  },
};

/**
 * The bundle copies only the notification group out of this object, so a sibling added next to it
 * would not reach the result. Its create, update and delete entries sit beside createLinks and
 * deleteLink from the link texts.
 */
export const module = {
  notification: {
    create: { message: "Тест «{{message}}» создан" },
    update: { message: "Тест «{{message}}» обновлен" },
    delete: { message: "Тест «{{message}}» удален" },
  },
};
