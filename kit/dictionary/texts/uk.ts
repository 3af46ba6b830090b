/**
 * Gives the Ukrainian wording for the same key tree as the Russian and English objects; only the
 * strings differ. Both length limits are repeated here as plain text, so a changed limit has to be
 * edited in each language separately.
 */
export default {
  components: {
    actionMenu: { title: { edit: "Редагувати", copy: "Копіювати", delete: "Видалити" } },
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
  },
  pages: { list: { sorting: { name: "Назва", createdAt: "Дата створення", updatedAt: "Дата оновлення" } } },
  module: {
    notification: {
      create: { title: "Створено" },
      update: { title: "Оновлено" },
      delete: { title: "Видалено" },
      validation: { title: "Перевірте введені дані" },
      error: { title: "Помилка" },
    },
  },
};
