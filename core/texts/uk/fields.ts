/**
 * Ukrainian texts for form fields: the save button, selects for country, currency and time zone,
 * editors for grids and options, and the text editor with its toolbar. The index spreads the
 * groups straight into `components`, so a key reads `components.searchField.tooltip.clear`, and a
 * group must not share its name with one from another part. The tags in `requiredFieldInfo` count
 * as the placeholders "<0>" and "</0>", and the tests require the same ones as in English. Key
 * names, including hyphenated ones such as "unordered-list", must equal the English keys; only the
 * values are translated.
 */
export default {
  requiredFieldInfo: "Поля з позначкою <0>*</0> обов’язкові",
  formSaveButton: { create: "Створити", save: "Зберегти" },
  inputNumberField: { buttons: { remove: "Зменшити", add: "Збільшити" } },
  inputSelectField: { buttons: { clear: "Очистити" } },
  dateTimeField: { incorrect: "Неправильний формат дати" },
  passwordField: { tooltip: { title: "Згенерувати надійний пароль" } },
  searchField: { tooltip: { clear: "Очистити" } },
  form: {
    nameFormat: {
      label: "Формат імені",
      lastFirstMiddle: "Прізвище Ім’я По батькові",
      firstMiddleLast: "Ім’я По батькові Прізвище",
    },
  },
  countrySelectField: {
    label: "Країна",
    dialogTitle: "Виберіть країну",
    placeholder: "Виберіть країну",
  },
  currenciesSelectField: {
    label: "Валюта",
    dialogTitle: "Виберіть валюту",
    placeholder: "Виберіть валюту",
  },
  timeZoneSelectField: {
    label: "Часовий пояс",
    dialogTitle: "Виберіть часовий пояс",
    placeholder: "Виберіть часовий пояс",
  },
  gridField: {
    creator: {
      title: { columns: "Стовпці", rows: "Рядки" },
      field: { placeholder: { column: "Назва стовпця", row: "Назва рядка" } },
      button: { addColumn: "Додати стовпець", addRow: "Додати рядок" },
    },
  },
  dynamicBoxEditField: {
    buttons: { addButton: "Додати" },
    alert: { default: "Додайте хоча б один елемент кнопкою нижче" },
  },
  dynamicBoxEditFieldSelect: {
    textFieldText: "Текстове поле",
    checkboxFieldText: "Кілька варіантів",
    radioFieldText: "Один варіант",
  },
  dynamicOptionEditField: {
    alert: { default: "Варіантів ще немає. Додайте їх вручну" },
    buttons: { addOption: "Додати варіант" },
  },
  dynamicArrayField: {
    informText: { removed: "Видалено", noData: "Немає даних" },
    tooltip: { delete: "Видалити" },
    buttonLabel: { add: "Додати" },
  },
  textEditor: {
    tabLabel: { editor: "Редактор", preview: "Перегляд" },
    tools: {
      label: "Форматування",
      bold: "Жирний",
      italic: "Курсив",
      strikethrough: "Закреслений",
      heading: "Заголовок",
      quote: "Цитата",
      code: "Код",
      "unordered-list": "Маркований список",
      "ordered-list": "Нумерований список",
      link: "Посилання",
      image: "Зображення",
      undo: "Скасувати зміну",
      redo: "Повернути зміну",
      guide: "Довідка",
    },
  },
  textRecraftButton: {
    tooltip: { preview: "Переглянути" },
    modal: { button: { save: "Зберегти", back: "Назад" } },
  },
};
