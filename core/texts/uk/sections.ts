/**
 * Ukrainian texts shared by the features' sections: field errors, record actions, forms, lists and
 * notifications. The tests merge them under each feature's own texts, so a feature can replace a
 * single key and keep the rest. For example, "loans:pages.list.columnTitle.updated" is satisfied
 * by `pages.list.columnTitle.updated` here. The limits of 190 and 5000 characters are plain words
 * in the messages, so they have to be edited by hand if the validation changes. Notifications
 * insert the record through `{{message}}`.
 */
export default {
  faults: {
    required: "Заповніть це поле",
    max: "Значення задовге або завелике",
    min: "Значення закоротке або замале",
    valid: "Неправильне значення",
    invalid: "Неправильне значення",
  },
  components: {
    actionMenu: { title: { view: "Переглянути", edit: "Редагувати", copy: "Копіювати", delete: "Видалити" } },
    filters: { buttonLabel: { reset: "Скинути" } },
    form: {
      sectionTitle: { mainInfo: "Основна інформація", note: "Нотатки" },
      fieldLabel: { name: "Назва" },
    },
    forms: {
      validation: {
        name: { required: "Введіть назву", max: "Назва не може бути довшою за 190 символів" },
        note: { max: "Нотатка не може бути довшою за 5000 символів" },
      },
    },
    multiSelectField: { placeholder: "Виберіть" },
    singleSelectField: { placeholder: "Виберіть", dialogTitle: "Виберіть" },
  },
  pages: {
    list: {
      columnTitle: { updated: "Оновлено" },
      inputPlaceholder: { search: "Пошук" },
      sidePanelTitle: { filter: "Фільтр" },
      sorting: { name: "Назва", createdAt: "Дата створення", updatedAt: "Дата оновлення" },
      tooltip: {
        reloadList: "Оновити",
        toggleFilter: "Показати або сховати фільтр",
        toggleSorting: "Змінити порядок",
        viewSelection: "Вибір вигляду",
      },
    },
    info: { goBackButtonTitle: "Назад до списку" },
  },
  module: {
    notification: {
      create: { title: "Створено", message: "Запис «{{message}}» створено" },
      update: { title: "Оновлено", message: "Запис «{{message}}» оновлено" },
      delete: { title: "Видалено", message: "Запис «{{message}}» видалено" },
      validation: { title: "Перевірте введені дані" },
      error: { title: "Помилка" },
    },
  },
};
