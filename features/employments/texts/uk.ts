/**
 * Holds the Ukrainian texts for employment types, with the same nesting as the English and Russian
 * objects. Code that looks up a path such as `module.notification.create.message` can therefore
 * use it in each of the three languages. The endings of the notifications agree with «Тип
 * зайнятості», not with the inserted `{{message}}`, so they fit whatever name is put in. A new
 * permission under `rolesBlock` needs a text in both `primary` and `secondary`, as `read` and
 * `write` have.
 */
export default {
  components: {
    multiSelectField: {
      label: "Типи зайнятості",
      placeholder: "Виберіть типи зайнятості",
      filters: { notSelected: "Не вибрано" },
    },
    singleSelectField: {
      label: "Тип зайнятості",
      dialogTitle: "Виберіть тип зайнятості",
      placeholder: "Виберіть тип зайнятості",
    },
  },
  pages: {
    create: {
      title: { addEmployment: "Додати тип зайнятості" },
      buttons: { backToEmployments: "Назад до типів зайнятості" },
    },
    list: {
      pageTitle: { employments: "Типи зайнятості" },
      tooltip: { reloadList: "Оновити список типів зайнятості", addEmployment: "Додати тип зайнятості" },
      inputPlaceholder: { search: "Пошук типів зайнятості" },
    },
  },
  module: {
    notification: {
      create: { message: "Тип зайнятості «{{message}}» створено" },
      update: { message: "Тип зайнятості «{{message}}» оновлено" },
      delete: { message: "Тип зайнятості «{{message}}» видалено" },
    },
  },
  navMenu: { employments: "Типи зайнятості" },
  rolesBlock: {
    title: "Типи зайнятості",
    primary: {
      employments: {
        module: { read: "Типи зайнятості: перегляд", write: "Типи зайнятості: створення, редагування, видалення" },
      },
    },
    secondary: {
      employments: {
        module: {
          read: "Доступ до сторінки «Типи зайнятості» та інформації про типи зайнятості.",
          write: "Можливість створювати, редагувати й видаляти типи зайнятості.",
        },
      },
    },
  },
};
