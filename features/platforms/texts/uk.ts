/**
 * Supplies the Ukrainian texts for platforms. Components join a common prefix and a short ending
 * into the path of a text: `platforms:components.platformGroupField` and `link.label` lead to
 * "Посилання", so the nesting matters as much as the names. In the notifications `{{message}}`
 * stands between the quotation marks and is replaced on translation: with "Radio" the update text
 * reads "Платформу «Radio» оновлено". The validation texts name the limit of 190 characters
 * literally, so they do not follow a limit changed elsewhere.
 */
export default {
  components: {
    multiSelectField: { label: "Платформи", placeholder: "Виберіть платформи" },
    singleSelectField: { label: "Платформа", dialogTitle: "Виберіть платформу", placeholder: "Виберіть платформу" },
    simpleListBox: {
      title: "Платформи",
      publicLink: "Публічне посилання",
      buttons: { showFullList: "Показати весь список" },
    },
    platformGroupField: {
      link: { label: "Посилання", placeholder: "Введіть посилання" },
      tooltip: { delete: "Видалити платформу" },
    },
    form: { fieldLabel: { url: "Адреса сайту" } },
    forms: {
      validation: {
        name: { required: "Введіть назву платформи", max: "Назва платформи не може бути довшою за 190 символів" },
        url: { invalid: "Перевірте адресу сайту", max: "Адреса сайту не може бути довшою за 190 символів" },
      },
    },
  },
  pages: {
    create: {
      title: { addPlatform: "Додати платформу" },
      buttons: { backToPlatforms: "Назад до платформ" },
    },
    list: {
      pageTitle: { platforms: "Платформи" },
      tooltip: {
        candidatesVacancies: "Кандидати / Вакансії",
        reloadList: "Оновити список платформ",
        addPlatform: "Додати платформу",
      },
      inputPlaceholder: { search: "Пошук платформ" },
    },
  },
  module: {
    notification: {
      create: { message: "Платформу «{{message}}» створено" },
      update: { message: "Платформу «{{message}}» оновлено" },
      delete: { message: "Платформу «{{message}}» видалено" },
    },
  },
  navMenu: { platforms: "Платформи" },
  rolesBlock: {
    title: "Платформи",
    primary: { platforms: { module: { read: "Платформи: перегляд", write: "Платформи: створення, редагування, видалення" } } },
    secondary: {
      platforms: {
        module: {
          read: "Доступ до сторінки «Платформи» та інформації про платформи.",
          write: "Можливість створювати, редагувати й видаляти платформи.",
        },
      },
    },
  },
  helmet: "Платформи",
};
