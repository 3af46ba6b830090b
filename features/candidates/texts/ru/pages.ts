/**
 * Russian texts for the pages of a candidate, from the forms and the details to files, surveys,
 * quizzes and evaluations. uploadAvatar is kept apart to keep the nesting of pages.info readable;
 * its avatar and title have the same wording but separate keys, so each can change alone.
 */
const uploadAvatar = {
  avatar: "Загрузить аватар",
  changeAvatar: "Изменить аватар",
  title: "Загрузить аватар",
  buttons: { cancel: "Отмена", update: "Выбрать другой", submit: "Подтвердить", removeAvatar: "Удалить аватар" },
};

/**
 * useCandidateCommands passes the key of info.goBackButtonTitleSingle as the title of its return
 * link, so that key must keep its path. The pages that belong to one candidate put the name into
 * goBackTitle or the history title through the placeholder {{name}}, which must stay unchanged in
 * a translation. In quizzes.columnContent, finished is a result of its own beside passed and
 * failed, so its text should not suggest either outcome.
 */
export const pages = {
  create: { title: { addCandidate: "Добавить кандидата" }, buttons: { backToCandidates: "Назад к кандидатам" } },
  edit: { buttons: { backToCandidates: "Назад к кандидатам" } },
  info: {
    goBackButtonTitle: "Назад к кандидатам",
    goBackButtonTitleSingle: "Назад к кандидату",
    uploadAvatar,
    modal: {
      modalTitle: { deleteConfirm: "Удалить элемент?" },
      modalSubtitle: { undoImpossible: "Вы уверены, что хотите удалить этот элемент?" },
      modalButtons: { delete: "Удалить", cancel: "Отмена" },
    },
  },
  history: {
    title: "История: {{name}}",
    goBackButtonTitle: "Назад к кандидату",
    text: { noChanges: "Данные кандидата не менялись..." },
  },
  candidateHistory: { goBackButtonTitle: "Назад к истории кандидата" },
  files: {
    pageTitle: "Файлы",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список файлов кандидата" },
    info: { title: "Информация о файле" },
    item: { updatedAt: "Обновлено:" },
  },
  surveys: {
    pageTitle: "Результаты опросов",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список опросов кандидата" },
    columnTitle: { name: "Название", created: "Создано" },
  },
  quizzes: {
    pageTitle: "Результаты тестов",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список тестов кандидата" },
    columnTitle: { name: "Название", status: "Статус", created: "Создано" },
    columnContent: { failed: "Не сдан", finished: "Завершен", passed: "Сдан", started: "Начат" },
  },
  evaluations: {
    pageTitle: "Оценивание",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список оцениваний кандидата" },
    columnTitle: { name: "Название", progress: "Прогресс", status: "Статус", updated: "Обновлено" },
  },
  assign: {
    pageTitle: "Назначенные опросы и тесты",
    goBackTitle: "Назад: {{name}}",
    tooltip: { reloadList: "Обновить список" },
    columnTitle: { name: "Название", assignedBy: "Назначил", assigned: "Назначено" },
  },
};
