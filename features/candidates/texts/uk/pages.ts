/**
 * Ukrainian texts for the pages of a candidate, including the forms, the details, the history and
 * the lists of files, surveys, quizzes and evaluations. The avatar texts are a separate constant
 * that is placed under pages.info, so their key path begins with pages.info.uploadAvatar.
 */
const uploadAvatar = {
  avatar: "Завантажити аватар",
  changeAvatar: "Змінити аватар",
  title: "Завантажити аватар",
  buttons: { cancel: "Скасувати", update: "Обрати інший", submit: "Підтвердити", removeAvatar: "Видалити аватар" },
};

/**
 * info has two titles for going back: goBackButtonTitle leads to the list of candidates, and
 * goBackButtonTitleSingle to one candidate, which useCandidateCommands uses for its return link.
 * i18next replaces {{name}} in the titles, so "Назад: {{name}}" with the name "X" becomes "Назад:
 * X". Each list page has its own reloadList text because the tooltip names what is reloaded; only
 * assign keeps it general.
 */
export const pages = {
  create: { title: { addCandidate: "Додати кандидата" }, buttons: { backToCandidates: "Назад до кандидатів" } },
  edit: { buttons: { backToCandidates: "Назад до кандидатів" } },
  info: {
    goBackButtonTitle: "Назад до кандидатів",
    goBackButtonTitleSingle: "Назад до кандидата",
    uploadAvatar,
    modal: {
      modalTitle: { deleteConfirm: "Видалити елемент?" },
      modalSubtitle: { undoImpossible: "Ви впевнені, що хочете видалити цей елемент?" },
      modalButtons: { delete: "Видалити", cancel: "Скасувати" },
    },
  },
  history: {
    title: "Історія: {{name}}",
    goBackButtonTitle: "Назад до кандидата",
    text: { noChanges: "Дані кандидата не змінювалися..." },
  },
  candidateHistory: { goBackButtonTitle: "Назад до історії кандидата" },
  files: {
    pageTitle: "Файли",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список файлів кандидата" },
    info: { title: "Інформація про файл" },
    item: { updatedAt: "Оновлено:" },
  },
  surveys: {
    pageTitle: "Результати опитувань",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список опитувань кандидата" },
    columnTitle: { name: "Назва", created: "Створено" },
  },
  quizzes: {
    pageTitle: "Результати тестів",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список тестів кандидата" },
    columnTitle: { name: "Назва", status: "Статус", created: "Створено" },
    columnContent: { failed: "Не складено", finished: "Завершено", passed: "Складено", started: "Розпочато" },
  },
  evaluations: {
    pageTitle: "Оцінювання",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список оцінювань кандидата" },
    columnTitle: { name: "Назва", progress: "Прогрес", status: "Статус", updated: "Оновлено" },
  },
  assign: {
    pageTitle: "Призначені опитування й тести",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Оновити список" },
    columnTitle: { name: "Назва", assignedBy: "Призначив", assigned: "Призначено" },
  },
};
