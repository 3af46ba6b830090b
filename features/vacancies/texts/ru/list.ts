/**
 * Supplies the Russian wording for the vacancy list, its filters, the action menu and the select
 * fields, under the same keys as the English texts.
 */
export const list = {
  pageTitle: { vacancies: "Вакансии" },
  columnTitle: { name: "Название", department: "Отдел", status: "Статус", feedback: "Отклики" },
  inputPlaceholder: { search: "Поиск вакансий" },
  tooltip: { toggleFilter: "Фильтр", reloadList: "Обновить список вакансий", addVacancy: "Добавить вакансию" },
};

/**
 * The `type` entries are plural adjectives, since they describe the vacancies that remain after
 * filtering.
 */
export const filters = {
  type: { all: "Все", published: "Опубликованные", notPublished: "Не опубликованные" },
  dropdownLabel: { country: "Страна", status: "Статус", publicationStatus: "Публикация" },
  dropdownPlaceholder: { status: "Выберите статус", publicationStatus: "Выберите статус публикации" },
};

/**
 * Entries that act on a vacancy are infinitives, while "Публикация" and "Комментарии" are nouns
 * that name a subject.
 */
export const actionMenu = {
  title: {
    open: "Открыть",
    close: "Закрыть",
    archive: "Архивировать",
    hotOn: "Отметить как горячую",
    hotOff: "Снять отметку горячей",
    kanban: "Перейти к канбану",
    publication: "Публикация",
    publish: "Опубликовать вакансию",
    unpublish: "Снять с публикации",
    publicPreview: "Предварительный просмотр",
    comments: "Комментарии",
  },
};

export const pickers = {
  singleSelectField: { label: "Вакансия", dialogTitle: "Выберите вакансию", placeholder: "Выберите вакансию" },
  multiSelectField: { label: "Вакансии", placeholder: "Выберите вакансии" },
};
