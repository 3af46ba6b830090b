/**
 * Holds the Russian texts for employment types, under the same property paths as the English and
 * Ukrainian objects. Translate the values but leave the keys as they are, since a text is found by
 * its path. The notifications put `{{message}}` inside the quotation marks «», so the inserted
 * value appears quoted, and the braces and the name between them must stay unchanged. The `read`
 * and `write` entries occur twice under `rolesBlock`, first as a label and then as a full
 * sentence.
 */
export default {
  components: {
    multiSelectField: {
      label: "Типы занятости",
      placeholder: "Выберите типы занятости",
      filters: { notSelected: "Не выбрано" },
    },
    singleSelectField: {
      label: "Тип занятости",
      dialogTitle: "Выберите тип занятости",
      placeholder: "Выберите тип занятости",
    },
  },
  pages: {
    create: {
      title: { addEmployment: "Добавить тип занятости" },
      buttons: { backToEmployments: "Назад к типам занятости" },
    },
    list: {
      pageTitle: { employments: "Типы занятости" },
      tooltip: { reloadList: "Обновить список типов занятости", addEmployment: "Добавить тип занятости" },
      inputPlaceholder: { search: "Поиск типов занятости" },
    },
  },
  module: {
    notification: {
      create: { message: "Тип занятости «{{message}}» создан" },
      update: { message: "Тип занятости «{{message}}» обновлен" },
      delete: { message: "Тип занятости «{{message}}» удален" },
    },
  },
  navMenu: { employments: "Типы занятости" },
  rolesBlock: {
    title: "Типы занятости",
    primary: {
      employments: {
        module: { read: "Типы занятости: просмотр", write: "Типы занятости: создание, редактирование, удаление" },
      },
    },
    secondary: {
      employments: {
        module: {
          read: "Доступ к странице «Типы занятости» и информации о типах занятости.",
          write: "Возможность создавать, редактировать и удалять типы занятости.",
        },
      },
    },
  },
};
