/**
 * Holds the Russian texts of the steps section, under the same keys as the English ones. The
 * wording is free where a literal translation would say less: the `default` field is described as
 * selecting the step for new vacancies. The notifications inflect their verb to agree with the
 * word "Этап", so any step name can be put between the quotation marks. The automation count
 * stands after a colon, which spares plural forms: "Автоматизаций: 1" and "Автоматизаций: 5" both
 * read correctly.
 */
export default {
  constants: { type: { process: "Промежуточный", rejected: "Отказ", successful: "Успешный", withdrawn: "Кандидат отказался" } },
  components: {
    singleSelectField: { label: "Этап найма", dialogTitle: "Выберите этап", placeholder: "Выберите этап" },
    multiSelectField: { label: "Этапы найма", placeholder: "Выберите этапы" },
    filters: {
      dropdownLabel: { default: "Выбор по умолчанию" },
      dropdownPlaceholder: { default: "Любой" },
    },
    form: { fieldLabel: { colorIndicator: "Цвет", type: "Тип", default: "Выбирать для новых вакансий" } },
  },
  pages: {
    create: { title: { addStep: "Добавить этап найма" }, buttons: { backToSteps: "Назад к этапам найма" } },
    list: {
      pageTitle: { steps: "Этапы найма" },
      inputPlaceholder: { search: "Поиск этапов" },
      tooltip: {
        toggleFilter: "Фильтр",
        reloadList: "Обновить список этапов",
        addStep: "Добавить этап найма",
        showSelection: "Выбирается для новых вакансий",
        automationCount: "Автоматизаций: {{count}}",
      },
    },
  },
  module: {
    notification: {
      create: { message: "Этап «{{message}}» создан" },
      update: { message: "Этап «{{message}}» обновлен" },
      delete: { message: "Этап «{{message}}» удален" },
    },
  },
  navMenu: { steps: "Этапы найма" },
  rolesBlock: {
    title: "Этапы найма",
    primary: { steps: { module: { read: "Этапы найма: просмотр", write: "Этапы найма: создание, редактирование, удаление" } } },
    secondary: {
      steps: {
        module: { read: "Доступ к странице «Этапы найма».", write: "Возможность создавать, редактировать и удалять этапы найма." },
      },
    },
  },
  helmet: "Этапы найма",
};
