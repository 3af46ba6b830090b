/**
 * Ukrainian texts for the list of vacancies and for what surrounds it: filters, the menu of
 * actions and the fields for picking a vacancy.
 */
export const list = {
  pageTitle: { vacancies: "Вакансії" },
  columnTitle: { name: "Назва", department: "Відділ", status: "Статус", feedback: "Відгуки" },
  inputPlaceholder: { search: "Пошук вакансій" },
  tooltip: { toggleFilter: "Фільтр", reloadList: "Оновити список вакансій", addVacancy: "Додати вакансію" },
};

/**
 * The widget that counts vacancies reads "type" too: it maps true to "published" and false to
 * "notPublished".
 */
export const filters = {
  type: { all: "Усі", published: "Опубліковані", notPublished: "Не опубліковані" },
  dropdownLabel: { country: "Країна", status: "Статус", publicationStatus: "Публікація" },
  dropdownPlaceholder: { status: "Виберіть статус", publicationStatus: "Виберіть статус публікації" },
};

/**
 * useVacancyCommands puts these keys together at run time, such as "hotOn" or "unpublish", so a
 * renamed key must be renamed there as well.
 */
export const actionMenu = {
  title: {
    open: "Відкрити",
    close: "Закрити",
    archive: "Архівувати",
    hotOn: "Позначити як гарячу",
    hotOff: "Зняти позначку гарячої",
    kanban: "Перейти до канбану",
    publication: "Публікація",
    publish: "Опублікувати вакансію",
    unpublish: "Зняти з публікації",
    publicPreview: "Попередній перегляд",
    comments: "Коментарі",
  },
};

export const pickers = {
  singleSelectField: { label: "Вакансія", dialogTitle: "Виберіть вакансію", placeholder: "Виберіть вакансію" },
  multiSelectField: { label: "Вакансії", placeholder: "Виберіть вакансії" },
};
