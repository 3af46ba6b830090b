/**
 * Supplies the Russian wording for the survey list, its filters, the survey pickers, the action
 * menu and the summary boxes. Everything is constant data built once when the module loads. The
 * two small maps at the top turn a stored value into words and are shared by reference between
 * list and mainInfoBox, so one edit changes both the table cells and the box. Object keys are
 * strings, so a flag of false finds its text under "false", here "Неанонимный опрос".
 */
const isAnonymous = { true: "Анонимный опрос", false: "Неанонимный опрос" };
/**
 * These words describe a state. The enable and disable keys in actionMenu.title name the opposite
 * side, the action to take: "Активно" here, "Активировать" there.
 */
const status = { enable: "Активно", disable: "Заблокировано" };

/**
 * columnTitle holds headings and columnText holds cell values, so status is a plain string in the
 * first and a map in the second. The anonymity column takes its cell text from isAnonymous, under
 * a different key.
 */
export const list = {
  pageTitle: { surveys: "Опросы" },
  columnTitle: { name: "Название", results: "Результаты", status: "Статус", anonymity: "Анонимность" },
  columnText: { status, isAnonymous },
  tooltip: { reloadList: "Обновить список опросов", addSurvey: "Добавить опрос" },
  inputPlaceholder: { search: "Поиск опросов" },
};

/**
 * dropdownLabel and dropdownPlaceholder carry the same six keys. A new filter needs an entry in
 * both, or its dropdown shows a caption without a hint, or the reverse.
 */
export const filters = {
  type: { candidate: "Кандидат", user: "Сотрудник" },
  dropdownLabel: {
    status: "Статус",
    respondent: "Респондент",
    types: "Тип",
    responsible: "Ответственные сотрудники",
    evaluatee: "Кого оценивают",
    reviewStatus: "Статус проверки",
  },
  dropdownPlaceholder: {
    status: "Выберите статус",
    respondent: "Выберите респондента",
    types: "Выберите тип",
    responsible: "Выберите ответственных сотрудников",
    evaluatee: "Выберите, кого оценивают",
    reviewStatus: "Выберите статус проверки",
  },
  evaluationResultEvaluatee: { evaluatee: "Сотрудник", evaluatee_candidate: "Кандидат" },
};

/**
 * Only the field for a single survey has a dialog title and a sentence about permitted types.
 * {{types}} stands at the end after a colon, so it can take one name or a ready-made list without
 * changing the sentence.
 */
export const pickers = {
  singleSelectField: {
    label: "Опрос",
    placeholder: "Выберите опрос",
    dialogTitle: "Выберите опрос",
    types: "Можно назначить опросы таких типов: {{types}}",
  },
  multiSelectField: { label: "Опросы", placeholder: "Выберите опросы" },
};

/** Actions for surveys, results and evaluations. */
export const actionMenu = {
  title: {
    link: "Назначить опрос",
    enable: "Активировать",
    disable: "Заблокировать",
    copyLink: "Копировать ссылку на заполнение",
    assigned: "Активные назначения",
    copyReusableLink: "Копировать многоразовую ссылку",
    getReusableLink: "Создать многоразовую ссылку",
    verify: "Оценить ответы",
    preview: "Предварительный просмотр",
    reVerify: "Изменить оценки",
    assign: "Назначить",
    evaluateCandidate: "Оценить кандидата",
    evaluateUser: "Оценить сотрудника",
    copyResultPageLink: "Копировать ссылку",
    markAsCompleted: "Отметить как завершенный",
    markAsNew: "Отметить как новый",
    unArchive: "Вернуть из архива",
    archive: "Архивировать",
  },
  confirm: {
    reusable: {
      title: "Многоразовая ссылка",
      message: "Действительно создать многоразовую ссылку?",
      caption: "Создать",
      cancel: "Отмена",
    },
  },
};

/**
 * Under iconTooltip, status is the caption "Статус"; under text it is the map, so
 * text.status.enable gives "Активно". isAnonymous is the same map in both groups.
 */
export const mainInfoBox = {
  sectionTitle: "Основная информация",
  iconTooltip: {
    vacanciesNames: "Названия вакансий",
    status: "Статус",
    type: "Тип",
    responsible: "Ответственный сотрудник",
    scale: "Шкала",
    isAnonymous,
  },
  text: { status, isAnonymous },
};

/** Texts of the boxes on the pages of people and vacancies. */
export const simpleListBox = {
  title: { surveys: "Опросы" },
  result: {
    title: { results: "Результаты опросов" },
    buttons: { showFullList: "Показать весь список" },
    messages: { linkCopied: "Ссылка скопирована" },
  },
};
