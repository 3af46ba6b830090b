/**
 * Holds the Ukrainian wording for creating, viewing and listing report schemas. Some labels occur
 * twice under different keys: the form has `report`, `specific` and `user` where the summary box
 * has `text`, `instance` and `User`, so "Певна дата" must be changed in both places to stay
 * consistent. The capital letters in `User`, `Candidate` and `Company` are part of the keys,
 * because i18next lookups are case-sensitive. The time steps are repeated in the same way, under
 * `fields.xRange` and `text.timeStep`. In the notifications, `{{message}}` stands in the middle of
 * a sentence, so the words around it have to fit whatever is inserted.
 */
export const schemas = {
  components: {
    form: {
      sectionTitle: { mainParameters: "Основні параметри", description: "Опис" },
      fieldLabel: {
        name: "Назва",
        entity: "Про кого",
        format: "Формат",
        period: "Час",
        user: "Співробітники",
        candidate: "Кандидати",
        company: "Компанія",
        report: "Текстовий звіт",
        diagram: "Діаграма",
        range: "Проміжок часу",
        specific: "Певна дата",
        sections: "Розділи",
      },
      confirm: {
        title: "Підтвердження",
        message: "Змінити, про кого звіт? Усі розділи буде видалено, і цю дію не можна скасувати",
      },
      sectionField: {
        sectionTitle: "Розділ",
        fieldLabel: { title: "Назва розділу" },
        alert: {
          default: "Потрібен хоча б один розділ: додайте його кнопкою нижче",
          error: "Щоб створити схему, додайте хоча б один розділ кнопкою нижче",
        },
        buttons: { addSection: "Додати розділ", deleteSection: "Видалити розділ" },
        fields: {
          buttons: { addField: "Додати поле" },
          fieldLabel: { category: "Категорія", property: "Показник", xRange: "Крок часу (вісь X)" },
          xRange: { days: "Дні", months: "Місяці", years: "Роки" },
        },
      },
    },
    forms: {
      validation: {
        entity: { required: "Виберіть, про кого звіт" },
        format: { required: "Виберіть формат" },
        period: { required: "Виберіть час" },
        description: { max: "Опис не може бути довшим за 5000 символів" },
        section: { name: { max: "Назва розділу не може бути довшою за 190 символів" } },
        category: { required: "Виберіть категорію" },
        property: { required: "Виберіть показник" },
        options: { required: { xRange: "Виберіть крок часу (вісь X)", diagramType: "Виберіть вид діаграми" } },
      },
    },
    mainInfoBox: {
      sectionTitle: "Основна інформація",
      iconTooltip: { entity: "Про кого", period: "Час", format: "Формат", timeStep: "Крок часу" },
      text: {
        entity: { User: "Співробітники", Candidate: "Кандидати", Company: "Компанія" },
        period: { range: "Проміжок часу", instance: "Певна дата" },
        format: { text: "Текстовий звіт", diagram: "Діаграма" },
        timeStep: { days: "Дні", months: "Місяці", years: "Роки" },
      },
    },
    singleSelectField: { label: "Схема", placeholder: "Виберіть схему", dialogTitle: "Виберіть схему" },
    multiSelectField: { label: "Схеми", placeholder: "Виберіть схеми" },
    categories: { singleSelectField: { label: "Категорія", placeholder: "Виберіть категорію", dialogTitle: "Виберіть категорію" } },
    properties: { singleSelectField: { label: "Показник", placeholder: "Виберіть показник", dialogTitle: "Виберіть показник" } },
  },
  pages: {
    list: {
      pageTitle: { schemas: "Схеми" },
      columnTitle: { name: "Назва" },
      inputPlaceholder: { search: "Пошук схем" },
      tooltip: { reloadList: "Оновити список схем", addSchema: "Додати схему" },
    },
    info: { goBackButtonTitle: "Назад до схем" },
    create: { title: { addSchema: "Додати схему" }, buttons: { backToSchemas: "Назад до схем" } },
    edit: { buttons: { backToSchemas: "Назад до схеми" } },
  },
  module: {
    notification: {
      create: { title: "Створено", message: "Схему «{{message}}» створено" },
      update: { title: "Оновлено", message: "Схему «{{message}}» оновлено" },
      delete: { title: "Видалено", message: "Схему «{{message}}» видалено" },
    },
  },
};
