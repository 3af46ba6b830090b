/**
 * Holds the Russian wording for working with report schemas: the form and its validation messages,
 * the summary box, the select fields, the pages and the notifications after a change. The nesting
 * is the lookup path, so `components.form.fieldLabel.name` gives "Название", and the Ukrainian
 * `schemas` has the same tree; a key renamed in one must be renamed in the other and where it is
 * looked up. `{{message}}` is an i18next placeholder, filled at run time between the quotation
 * marks, and must stay untranslated. The limits of 5000 and 190 characters are plain words here,
 * so changing them does not change what the form accepts.
 */
export const schemas = {
  components: {
    form: {
      sectionTitle: { mainParameters: "Основные параметры", description: "Описание" },
      fieldLabel: {
        name: "Название",
        entity: "О ком",
        format: "Формат",
        period: "Время",
        user: "Сотрудники",
        candidate: "Кандидаты",
        company: "Компания",
        report: "Текстовый отчет",
        diagram: "Диаграмма",
        range: "Промежуток времени",
        specific: "Определенная дата",
        sections: "Разделы",
      },
      confirm: {
        title: "Подтверждение",
        message: "Изменить, о ком отчет? Все разделы будут удалены, и это действие нельзя отменить",
      },
      sectionField: {
        sectionTitle: "Раздел",
        fieldLabel: { title: "Название раздела" },
        alert: {
          default: "Нужен хотя бы один раздел: добавьте его кнопкой ниже",
          error: "Чтобы создать схему, добавьте хотя бы один раздел кнопкой ниже",
        },
        buttons: { addSection: "Добавить раздел", deleteSection: "Удалить раздел" },
        fields: {
          buttons: { addField: "Добавить поле" },
          fieldLabel: { category: "Категория", property: "Показатель", xRange: "Шаг времени (ось X)" },
          xRange: { days: "Дни", months: "Месяцы", years: "Годы" },
        },
      },
    },
    forms: {
      validation: {
        entity: { required: "Выберите, о ком отчет" },
        format: { required: "Выберите формат" },
        period: { required: "Выберите время" },
        description: { max: "Описание не может быть длиннее 5000 символов" },
        section: { name: { max: "Название раздела не может быть длиннее 190 символов" } },
        category: { required: "Выберите категорию" },
        property: { required: "Выберите показатель" },
        options: { required: { xRange: "Выберите шаг времени (ось X)", diagramType: "Выберите вид диаграммы" } },
      },
    },
    mainInfoBox: {
      sectionTitle: "Основная информация",
      iconTooltip: { entity: "О ком", period: "Время", format: "Формат", timeStep: "Шаг времени" },
      text: {
        entity: { User: "Сотрудники", Candidate: "Кандидаты", Company: "Компания" },
        period: { range: "Промежуток времени", instance: "Определенная дата" },
        format: { text: "Текстовый отчет", diagram: "Диаграмма" },
        timeStep: { days: "Дни", months: "Месяцы", years: "Годы" },
      },
    },
    singleSelectField: { label: "Схема", placeholder: "Выберите схему", dialogTitle: "Выберите схему" },
    multiSelectField: { label: "Схемы", placeholder: "Выберите схемы" },
    categories: { singleSelectField: { label: "Категория", placeholder: "Выберите категорию", dialogTitle: "Выберите категорию" } },
    properties: { singleSelectField: { label: "Показатель", placeholder: "Выберите показатель", dialogTitle: "Выберите показатель" } },
  },
  pages: {
    list: {
      pageTitle: { schemas: "Схемы" },
      columnTitle: { name: "Название" },
      inputPlaceholder: { search: "Поиск схем" },
      tooltip: { reloadList: "Обновить список схем", addSchema: "Добавить схему" },
    },
    info: { goBackButtonTitle: "Назад к схемам" },
    create: { title: { addSchema: "Добавить схему" }, buttons: { backToSchemas: "Назад к схемам" } },
    edit: { buttons: { backToSchemas: "Назад к схеме" } },
  },
  module: {
    notification: {
      create: { title: "Создано", message: "Схема «{{message}}» создана" },
      update: { title: "Обновлено", message: "Схема «{{message}}» обновлена" },
      delete: { title: "Удалено", message: "Схема «{{message}}» удалена" },
    },
  },
};
