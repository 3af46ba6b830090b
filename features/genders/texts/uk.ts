/**
 * Holds the Ukrainian texts, which are loaded when the language code in the import path is uk. The
 * keys mirror the English and Russian trees, so a key added to one belongs in all three. The
 * messages use impersonal forms such as «створено», which do not change with the gender of the
 * noun. With the value Інше, the create message reads: Запис «Інше» створено.
 */
export default {
  components: {
    multiSelectField: { label: "Стать", placeholder: "Виберіть стать" },
    singleSelectField: { label: "Стать", dialogTitle: "Виберіть стать", placeholder: "Виберіть стать" },
    form: {
      fieldLabel: { icon: "Значок" },
      icons: { notSet: "Не вказано", male: "Чоловік", female: "Жінка", other: "Інше" },
    },
    forms: { validation: { icon: { required: "Виберіть значок" } } },
  },
  pages: {
    create: {
      title: { addGender: "Додати запис" },
      buttons: { backToGenders: "Назад до списку" },
    },
    list: {
      pageTitle: { genders: "Стать" },
      tooltip: { reloadList: "Оновити список", addGender: "Додати запис" },
      inputPlaceholder: { search: "Пошук за назвою" },
    },
  },
  module: {
    notification: {
      create: { message: "Запис «{{message}}» створено" },
      update: { message: "Запис «{{message}}» оновлено" },
      delete: { message: "Запис «{{message}}» видалено" },
    },
  },
  navMenu: { genders: "Стать" },
  rolesBlock: {
    title: "Стать",
    primary: { genders: { module: { read: "Стать: перегляд", write: "Стать: створення, редагування, видалення" } } },
    secondary: {
      genders: {
        module: {
          read: "Доступ до сторінки «Стать» та її записів.",
          write: "Можливість створювати, редагувати й видаляти записи на сторінці «Стать».",
        },
      },
    },
  },
  helmet: "Стать",
};
