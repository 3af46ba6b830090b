/**
 * Holds the Ukrainian texts of the `fields` namespace. Components use one key for all languages,
 * so a key that is added or renamed here must also be changed in the other two.
 * `fieldLabel.option` is not visible but names an input for screen readers: the third option is
 * read as "Варіант 3". The text of `field.type.required` is passed to the type select as its
 * alert, while `options.required` appears under a choice field whose list is empty. The quotes
 * around `{{message}}` belong to the text, so the inserted value needs none of its own.
 */
export default {
  constants: { entity: { candidates: "Кандидати", users: "Співробітники" } },
  components: {
    form: { fieldLabel: { entity: "Для кого" } },
    formGroupField: {
      title: {
        text: "Текстове поле",
        "check-group": "Кілька варіантів",
        "radio-group": "Один варіант",
        default: "Виберіть тип поля",
      },
      fieldLabel: { name: "Назва", options: "Варіанти", option: "Варіант {{place}}" },
      buttons: { addField: "Додати поле" },
      alert: {
        default: "Додайте хоча б одне поле кнопкою нижче",
        error: "Група не може бути порожньою: додайте хоча б одне поле кнопкою нижче",
      },
    },
    forms: {
      validation: {
        name: { required: "Введіть назву" },
        field: {
          name: { required: "Введіть назву поля", max: "Назва поля не може бути довшою за 190 символів" },
          type: { required: "Виберіть тип поля" },
        },
        option: { label: { required: "Введіть варіант", max: "Варіант не може бути довшим за 190 символів" } },
        fields: { required: "Додайте хоча б одне поле" },
        options: { required: "Додайте хоча б один варіант" },
      },
    },
  },
  pages: {
    create: {
      title: { addField: "Додати додаткові поля" },
      buttons: { backToFields: "Назад до додаткових полів" },
    },
    list: {
      pageTitle: { fields: "Додаткові поля" },
      tooltip: {
        toggleFilter: "Фільтр",
        reloadList: "Оновити список додаткових полів",
        addField: "Додати додаткові поля",
      },
      inputPlaceholder: { search: "Пошук додаткових полів" },
    },
  },
  module: {
    notification: {
      create: { message: "Додаткові поля «{{message}}» створено" },
      update: { message: "Додаткові поля «{{message}}» оновлено" },
      delete: { message: "Додаткові поля «{{message}}» видалено" },
    },
  },
  navMenu: { fields: "Додаткові поля" },
  rolesBlock: {
    title: "Додаткові поля",
    primary: {
      fields: { module: { read: "Додаткові поля: перегляд", write: "Додаткові поля: створення, редагування, видалення" } },
    },
    secondary: {
      fields: {
        module: {
          read: "Доступ до сторінки «Додаткові поля» та інформації на ній.",
          write: "Можливість створювати, редагувати й видаляти додаткові поля.",
        },
      },
    },
  },
  helmet: "Додаткові поля",
};
