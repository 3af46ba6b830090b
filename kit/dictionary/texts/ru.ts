/**
 * Holds the Russian wording shared by all dictionaries, under the same nested keys as the English
 * object, so a key added or renamed in one language must change in the others too. The limits of
 * 190 and 5000 characters are written into the sentences, not passed in.
 */
export default {
  components: {
    actionMenu: { title: { edit: "Редактировать", copy: "Копировать", delete: "Удалить" } },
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
  },
  pages: { list: { sorting: { name: "Название", createdAt: "Дата создания", updatedAt: "Дата обновления" } } },
  module: {
    notification: {
      create: { title: "Создано" },
      update: { title: "Обновлено" },
      delete: { title: "Удалено" },
      validation: { title: "Проверьте введенные данные" },
      error: { title: "Ошибка" },
    },
  },
};
