/**
 * Provides the Ukrainian wording for the survey list, filters, pickers, action menu and summary
 * boxes. uk.ts sends the pieces to different places: list goes under pages, pickers is spread into
 * components, and the others sit in components under their own names. The maps for anonymity and
 * status are shared by list and mainInfoBox, so one edit reaches both.
 */
const isAnonymous = { true: "Анонімне опитування", false: "Неанонімне опитування" };
/**
 * The adjectives are neuter to agree with «опитування»; reusing this map for another noun may need
 * other endings.
 */
const status = { enable: "Активне", disable: "Заблоковане" };

/**
 * The status and isAnonymous maps supply cell texts by stored value, so a new status needs its
 * word in the map and not here.
 */
export const list = {
  pageTitle: { surveys: "Опитування" },
  columnTitle: { name: "Назва", results: "Результати", status: "Статус", anonymity: "Анонімність" },
  columnText: { status, isAnonymous },
  tooltip: { reloadList: "Оновити список опитувань", addSurvey: "Додати опитування" },
  inputPlaceholder: { search: "Пошук опитувань" },
};

/**
 * Every key in dropdownLabel has its partner in dropdownPlaceholder; keep the pairs complete. The
 * evaluatee texts at the end tell an employee from a candidate by the suffix _candidate.
 */
export const filters = {
  type: { candidate: "Кандидат", user: "Співробітник" },
  dropdownLabel: {
    status: "Статус",
    respondent: "Респондент",
    types: "Тип",
    responsible: "Відповідальні співробітники",
    evaluatee: "Кого оцінюють",
    reviewStatus: "Статус перевірки",
  },
  dropdownPlaceholder: {
    status: "Виберіть статус",
    respondent: "Виберіть респондента",
    types: "Виберіть тип",
    responsible: "Виберіть відповідальних співробітників",
    evaluatee: "Виберіть, кого оцінюють",
    reviewStatus: "Виберіть статус перевірки",
  },
  evaluationResultEvaluatee: { evaluatee: "Співробітник", evaluatee_candidate: "Кандидат" },
};

/**
 * Both fields carry the same label and placeholder because «опитування» does not change in the
 * plural. The evaluations section has its own fields with the same two names under
 * evaluations.components, so these texts do not affect them.
 */
export const pickers = {
  singleSelectField: {
    label: "Опитування",
    placeholder: "Виберіть опитування",
    dialogTitle: "Виберіть опитування",
    types: "Можна призначити опитування таких типів: {{types}}",
  },
  multiSelectField: { label: "Опитування", placeholder: "Виберіть опитування" },
};

/** Actions for surveys, results and evaluations. */
export const actionMenu = {
  title: {
    link: "Призначити опитування",
    enable: "Активувати",
    disable: "Заблокувати",
    copyLink: "Копіювати посилання на заповнення",
    assigned: "Активні призначення",
    copyReusableLink: "Копіювати багаторазове посилання",
    getReusableLink: "Створити багаторазове посилання",
    verify: "Оцінити відповіді",
    preview: "Попередній перегляд",
    reVerify: "Змінити оцінки",
    assign: "Призначити",
    evaluateCandidate: "Оцінити кандидата",
    evaluateUser: "Оцінити співробітника",
    copyResultPageLink: "Копіювати посилання",
    markAsCompleted: "Позначити як завершений",
    markAsNew: "Позначити як новий",
    unArchive: "Повернути з архіву",
    archive: "Архівувати",
  },
  confirm: {
    reusable: {
      title: "Багаторазове посилання",
      message: "Справді створити багаторазове посилання?",
      caption: "Створити",
      cancel: "Скасувати",
    },
  },
};

/**
 * Here iconTooltip.isAnonymous is a map and needs a further true or false key, unlike its
 * neighbours, which are ready strings.
 */
export const mainInfoBox = {
  sectionTitle: "Основна інформація",
  iconTooltip: {
    vacanciesNames: "Назви вакансій",
    status: "Статус",
    type: "Тип",
    responsible: "Відповідальний співробітник",
    scale: "Шкала",
    isAnonymous,
  },
  text: { status, isAnonymous },
};

/** Texts of the boxes on the pages of people and vacancies. */
export const simpleListBox = {
  title: { surveys: "Опитування" },
  result: {
    title: { results: "Результати опитувань" },
    buttons: { showFullList: "Показати весь список" },
    messages: { linkCopied: "Посилання скопійовано" },
  },
};
