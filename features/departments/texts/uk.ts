/**
 * Holds the Ukrainian texts of the departments section under the same keys as the English and
 * Russian files. The notifications use the impersonal forms "створено", "оновлено" and "видалено",
 * which agree with no noun, so the inserted name cannot make them ungrammatical. The {{message}}
 * placeholder has to keep its exact spelling, because i18next fills it by name. Labels use the
 * singular for the single select and the plural for the multiple one.
 */
export default {
  components: {
    multiSelectField: { label: "Відділи", placeholder: "Виберіть відділи" },
    singleSelectField: { label: "Відділ", dialogTitle: "Виберіть відділ", placeholder: "Виберіть відділ" },
    form: { fieldLabel: { headUser: "Керівник", parent: "Вищий відділ" } },
  },
  pages: {
    create: {
      title: { addDepartment: "Додати відділ" },
      buttons: { backToDepartments: "Назад до відділів" },
    },
    list: {
      pageTitle: { departments: "Відділи" },
      tooltip: {
        reloadList: "Оновити список відділів",
        addDepartment: "Додати відділ",
        candidatesVacancies: "Співробітники / Вакансії",
        departmentsTree: "Карта компанії",
      },
      inputPlaceholder: { search: "Пошук відділів" },
      title: { returnToTitle: "Назад до відділів" },
    },
  },
  module: {
    notification: {
      create: { message: "Відділ «{{message}}» створено" },
      update: { message: "Відділ «{{message}}» оновлено" },
      delete: { message: "Відділ «{{message}}» видалено" },
    },
  },
  navMenu: { departments: "Відділи" },
  rolesBlock: {
    title: "Відділи",
    primary: {
      departments: { module: { read: "Відділи: перегляд", write: "Відділи: створення, редагування, видалення" } },
    },
    secondary: {
      departments: {
        module: {
          read: "Доступ до сторінки «Відділи» та інформації про відділи.",
          write: "Можливість створювати, редагувати й видаляти відділи.",
        },
      },
    },
  },
  helmet: "Відділи",
};
