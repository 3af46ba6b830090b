/**
 * Holds the Russian default texts of sections: field faults, shared components, list pages and
 * notifications. The limits of 190 and 5000 characters are written into the sentences and not
 * inserted, so a changed limit means editing them in each language. `valid` and `invalid` are
 * separate keys with the same text. Notifications begin with the word for “record”, with which the
 * verb agrees, so a name of any gender or number fits: “Отчет” gives “Запись «Отчет» создана”.
 * `name` is translated as the title of a thing, not a person's name.
 */
export default {
  faults: {
    required: "Заполните это поле",
    max: "Значение слишком длинное или большое",
    min: "Значение слишком короткое или маленькое",
    valid: "Неправильное значение",
    invalid: "Неправильное значение",
  },
  components: {
    actionMenu: { title: { view: "Просмотреть", edit: "Редактировать", copy: "Копировать", delete: "Удалить" } },
    filters: { buttonLabel: { reset: "Сбросить" } },
    form: {
      sectionTitle: { mainInfo: "Основная информация", note: "Заметки" },
      fieldLabel: { name: "Название" },
    },
    forms: {
      validation: {
        name: { required: "Введите название", max: "Название не может быть длиннее 190 символов" },
        note: { max: "Заметка не может быть длиннее 5000 символов" },
      },
    },
    multiSelectField: { placeholder: "Выберите" },
    singleSelectField: { placeholder: "Выберите", dialogTitle: "Выберите" },
  },
  pages: {
    list: {
      columnTitle: { updated: "Обновлено" },
      inputPlaceholder: { search: "Поиск" },
      sidePanelTitle: { filter: "Фильтр" },
      sorting: { name: "Название", createdAt: "Дата создания", updatedAt: "Дата обновления" },
      tooltip: {
        reloadList: "Обновить",
        toggleFilter: "Показать или скрыть фильтр",
        toggleSorting: "Изменить порядок",
        viewSelection: "Выбор вида",
      },
    },
    info: { goBackButtonTitle: "Назад к списку" },
  },
  module: {
    notification: {
      create: { title: "Создано", message: "Запись «{{message}}» создана" },
      update: { title: "Обновлено", message: "Запись «{{message}}» обновлена" },
      delete: { title: "Удалено", message: "Запись «{{message}}» удалена" },
      validation: { title: "Проверьте введенные данные" },
      error: { title: "Ошибка" },
    },
  },
};
