/**
 * Holds the Ukrainian wording for job levels under the same key tree as the Russian texts, so a
 * key added, renamed or removed in one has to be changed in the other too. Under rolesBlock,
 * primary has a short label for a permission and secondary a full sentence about it, both reached
 * by the same path, such as levels.module.read. In the notifications the {{message}} placeholder
 * already stands inside quotation marks, so the value passed in needs none of its own.
 */
export default {
  components: {
    multiSelectField: { label: "Рівні посад", placeholder: "Виберіть рівні посад" },
    singleSelectField: {
      label: "Рівень посади",
      dialogTitle: "Виберіть рівень посади",
      placeholder: "Виберіть рівень посади",
    },
    forms: {
      validation: {
        name: {
          required: "Введіть назву рівня посади",
          max: "Назва рівня посади не може бути довшою за 190 символів",
        },
      },
    },
  },
  pages: {
    create: {
      title: { addLevel: "Додати рівень посади" },
      buttons: { backToLevels: "Назад до рівнів посад" },
    },
    list: {
      pageTitle: { levels: "Рівні посад" },
      tooltip: {
        reloadList: "Оновити список рівнів посад",
        addLevel: "Додати рівень посади",
      },
      inputPlaceholder: { search: "Пошук рівнів посад" },
    },
  },
  module: {
    notification: {
      create: { message: "Рівень посади «{{message}}» створено" },
      update: { message: "Рівень посади «{{message}}» оновлено" },
      delete: { message: "Рівень посади «{{message}}» видалено" },
    },
  },
  navMenu: { levels: "Рівні посад" },
  rolesBlock: {
    title: "Рівні посад",
    primary: {
      levels: { module: { read: "Рівні посад: перегляд", write: "Рівні посад: створення, редагування, видалення" } },
    },
    secondary: {
      levels: {
        module: {
          read: "Доступ до сторінки «Рівні посад» та інформації про рівні посад.",
          write: "Можливість створювати, редагувати й видаляти рівні посад.",
        },
      },
    },
  },
  helmet: "Рівні посад",
};
