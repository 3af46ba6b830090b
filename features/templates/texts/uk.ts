/**
 * Holds the Ukrainian texts of the templates feature, loaded through the import in index.ts when
 * the language is "uk". The status object describes one template and feeds both the constants,
 * from which the form takes its options, and the icon titles of the list. Its keys have to equal
 * the status values of the records, because they are appended to the path.
 */
const status = { active: "Активний", archived: "В архіві" };

/**
 * The filter under selectLabel has its own plural labels, such as "Активні" next to the singular
 * "Активний", so a rewording of the status has to be made in both places. The action "activate"
 * reads "Повернути з архіву", since the menu offers it for templates that are not active. The
 * {{message}} placeholders are replaced by i18next and stay untranslated.
 */
export default {
  components: {
    singleSelectField: {
      label: "Шаблон",
      dialogTitle: "Виберіть шаблон",
      placeholder: "Виберіть шаблон",
      tooltip: "Вибрати шаблон",
    },
    actionMenu: { title: { archive: "Архівувати", activate: "Повернути з архіву" } },
    form: {
      fieldLabel: { text: "Текст", status: "Статус" },
      selectLabel: { status: { active: "Активні", archived: "В архіві", all: "Усі" } },
      toolbar: { addDynamicField: "Додати динамічне поле" },
    },
    forms: {
      validation: {
        name: { required: "Введіть назву шаблону", max: "Назва шаблону не може бути довшою за 190 символів" },
        text: { required: "Введіть текст шаблону", max: "Текст шаблону не може бути довшим за 10000 символів" },
      },
    },
  },
  constants: { status },
  modals: {
    templateForm: {
      title: "Динамічне поле",
      alert:
        "Додайте до шаблону динамічне поле. Коли повідомлення буде надіслано, замість поля з’явиться ім’я співробітника або кандидата, якому воно адресоване.",
      useRecipientName: "Ім’я одержувача",
      useRecipientFullName: "Ім’я та прізвище одержувача",
    },
  },
  pages: {
    create: {
      title: { addTemplate: "Додати шаблон" },
      buttons: { backToTemplates: "Назад до шаблонів" },
    },
    list: {
      pageTitle: { templates: "Шаблони" },
      columnText: { status },
      tooltip: {
        reloadList: "Оновити список шаблонів",
        addTemplate: "Додати шаблон",
      },
      inputPlaceholder: { search: "Пошук шаблонів" },
    },
  },
  module: {
    notification: {
      create: { message: "Шаблон «{{message}}» створено" },
      update: { message: "Шаблон «{{message}}» оновлено" },
      delete: { message: "Шаблон «{{message}}» видалено" },
    },
  },
  navMenu: { templates: "Шаблони повідомлень" },
  rolesBlock: {
    title: "Шаблони повідомлень",
    primary: { templates: { module: { read: "Шаблони: перегляд", write: "Шаблони: створення, редагування, видалення" } } },
    secondary: {
      templates: {
        module: {
          read: "Доступ до сторінки «Шаблони» та інформації про шаблони.",
          write: "Можливість створювати, редагувати й видаляти шаблони.",
        },
      },
    },
  },
  helmet: "Шаблони",
};
