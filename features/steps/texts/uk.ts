/**
 * Holds the Ukrainian texts of the steps section, under the same keys as the English and Russian
 * ones. The notifications use impersonal verb forms such as "створено", which stay the same
 * whatever step name is put between the quotation marks. As in Russian, the automation count
 * follows a colon, so that no plural form has to be chosen. The placeholders `message` and `count`
 * are names that callers pass and stay untranslated, while the text around them may change freely.
 */
export default {
  constants: { type: { process: "Проміжний", rejected: "Відмова", successful: "Успішний", withdrawn: "Кандидат відмовився" } },
  components: {
    singleSelectField: { label: "Етап найму", dialogTitle: "Виберіть етап", placeholder: "Виберіть етап" },
    multiSelectField: { label: "Етапи найму", placeholder: "Виберіть етапи" },
    filters: {
      dropdownLabel: { default: "Типовий вибір" },
      dropdownPlaceholder: { default: "Будь-який" },
    },
    form: { fieldLabel: { colorIndicator: "Колір", type: "Тип", default: "Вибирати для нових вакансій" } },
  },
  pages: {
    create: { title: { addStep: "Додати етап найму" }, buttons: { backToSteps: "Назад до етапів найму" } },
    list: {
      pageTitle: { steps: "Етапи найму" },
      inputPlaceholder: { search: "Пошук етапів" },
      tooltip: {
        toggleFilter: "Фільтр",
        reloadList: "Оновити список етапів",
        addStep: "Додати етап найму",
        showSelection: "Вибирається для нових вакансій",
        automationCount: "Автоматизацій: {{count}}",
      },
    },
  },
  module: {
    notification: {
      create: { message: "Етап «{{message}}» створено" },
      update: { message: "Етап «{{message}}» оновлено" },
      delete: { message: "Етап «{{message}}» видалено" },
    },
  },
  navMenu: { steps: "Етапи найму" },
  rolesBlock: {
    title: "Етапи найму",
    primary: { steps: { module: { read: "Етапи найму: перегляд", write: "Етапи найму: створення, редагування, видалення" } } },
    secondary: {
      steps: {
        module: { read: "Доступ до сторінки «Етапи найму».", write: "Можливість створювати, редагувати й видаляти етапи найму." },
      },
    },
  },
  helmet: "Етапи найму",
};
