/**
 * Offers the Ukrainian wording for the forms, pickers, pages and messages of event types. The
 * notifications use impersonal forms such as "створено", which do not change with the inserted
 * name. multiSelectField and singleSelectField have separate labels, plural and singular, and only
 * the latter has a dialogTitle.
 */
export const types = {
  components: {
    form: { fieldLabel: { color: "Колір" } },
    forms: {
      validation: {
        name: { required: "Введіть назву типу", max: "Назва типу не може бути довшою за 190 символів" },
        color: { required: "Виберіть колір" },
      },
    },
    multiSelectField: { label: "Типи подій", placeholder: "Виберіть типи" },
    singleSelectField: { label: "Тип", placeholder: "Виберіть тип події", dialogTitle: "Виберіть тип" },
  },
  pages: {
    create: { title: { addType: "Додати тип" }, buttons: { backToTypes: "Назад до типів подій" } },
    list: { pageTitle: { types: "Типи подій" }, tooltip: { reloadList: "Оновити список", addType: "Додати тип" } },
  },
  module: {
    notification: {
      create: { message: "Тип подій «{{message}}» створено" },
      update: { message: "Тип подій «{{message}}» оновлено" },
      delete: { message: "Тип подій «{{message}}» видалено" },
    },
  },
};
