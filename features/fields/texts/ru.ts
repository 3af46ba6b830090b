/**
 * Holds the Russian texts of the `fields` namespace. The names under `constants.entity` appear
 * both in the select of a new group's form and under each group's name in the list, so they must
 * make sense alone. Of the two texts in `formGroupField.alert`, `default` is shown while a group
 * has no fields, and `error` takes its place once validation has reported the empty list. The
 * titles of fields follow a number: the first card with a "radio-group" is titled "1. Один
 * вариант". The placeholders in double braces may move within a sentence, but their names must
 * stay the same.
 */
export default {
  constants: { entity: { candidates: "Кандидаты", users: "Сотрудники" } },
  components: {
    form: { fieldLabel: { entity: "Для кого" } },
    formGroupField: {
      title: {
        text: "Текстовое поле",
        "check-group": "Несколько вариантов",
        "radio-group": "Один вариант",
        default: "Выберите тип поля",
      },
      fieldLabel: { name: "Название", options: "Варианты", option: "Вариант {{place}}" },
      buttons: { addField: "Добавить поле" },
      alert: {
        default: "Добавьте хотя бы одно поле кнопкой ниже",
        error: "Группа не может быть пустой: добавьте хотя бы одно поле кнопкой ниже",
      },
    },
    forms: {
      validation: {
        name: { required: "Введите название" },
        field: {
          name: { required: "Введите название поля", max: "Название поля не может быть длиннее 190 символов" },
          type: { required: "Выберите тип поля" },
        },
        option: { label: { required: "Введите вариант", max: "Вариант не может быть длиннее 190 символов" } },
        fields: { required: "Добавьте хотя бы одно поле" },
        options: { required: "Добавьте хотя бы один вариант" },
      },
    },
  },
  pages: {
    create: {
      title: { addField: "Добавить дополнительные поля" },
      buttons: { backToFields: "Назад к дополнительным полям" },
    },
    list: {
      pageTitle: { fields: "Дополнительные поля" },
      tooltip: {
        toggleFilter: "Фильтр",
        reloadList: "Обновить список дополнительных полей",
        addField: "Добавить дополнительные поля",
      },
      inputPlaceholder: { search: "Поиск дополнительных полей" },
    },
  },
  module: {
    notification: {
      create: { message: "Дополнительные поля «{{message}}» созданы" },
      update: { message: "Дополнительные поля «{{message}}» обновлены" },
      delete: { message: "Дополнительные поля «{{message}}» удалены" },
    },
  },
  navMenu: { fields: "Дополнительные поля" },
  rolesBlock: {
    title: "Дополнительные поля",
    primary: {
      fields: {
        module: { read: "Дополнительные поля: просмотр", write: "Дополнительные поля: создание, редактирование, удаление" },
      },
    },
    secondary: {
      fields: {
        module: {
          read: "Доступ к странице «Дополнительные поля» и информации на ней.",
          write: "Возможность создавать, редактировать и удалять дополнительные поля.",
        },
      },
    },
  },
  helmet: "Дополнительные поля",
};
