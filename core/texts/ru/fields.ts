/**
 * Holds the Russian labels, placeholders and hints of form fields, which the Russian index spreads
 * into `components`. Keys stay in English, because they form the path by which a text is found.
 * The tags around the asterisk in `requiredFieldInfo` are kept as in English. Some values follow
 * the meaning rather than the English word: the number buttons say “decrease” and “increase” where
 * English has “Remove” and “Add”, and the checkbox and radio groups are called “several options”
 * and “one option”. The name formats put the patronymic in the place of the middle name.
 */
export default {
  requiredFieldInfo: "Поля со знаком <0>*</0> обязательны",
  formSaveButton: { create: "Создать", save: "Сохранить" },
  inputNumberField: { buttons: { remove: "Уменьшить", add: "Увеличить" } },
  inputSelectField: { buttons: { clear: "Очистить" } },
  dateTimeField: { incorrect: "Неверный формат даты" },
  passwordField: { tooltip: { title: "Сгенерировать надежный пароль" } },
  searchField: { tooltip: { clear: "Очистить" } },
  form: {
    nameFormat: {
      label: "Формат имени",
      lastFirstMiddle: "Фамилия Имя Отчество",
      firstMiddleLast: "Имя Отчество Фамилия",
    },
  },
  countrySelectField: {
    label: "Страна",
    dialogTitle: "Выберите страну",
    placeholder: "Выберите страну",
  },
  currenciesSelectField: {
    label: "Валюта",
    dialogTitle: "Выберите валюту",
    placeholder: "Выберите валюту",
  },
  timeZoneSelectField: {
    label: "Часовой пояс",
    dialogTitle: "Выберите часовой пояс",
    placeholder: "Выберите часовой пояс",
  },
  gridField: {
    creator: {
      title: { columns: "Столбцы", rows: "Строки" },
      field: { placeholder: { column: "Название столбца", row: "Название строки" } },
      button: { addColumn: "Добавить столбец", addRow: "Добавить строку" },
    },
  },
  dynamicBoxEditField: {
    buttons: { addButton: "Добавить" },
    alert: { default: "Добавьте хотя бы один элемент кнопкой ниже" },
  },
  dynamicBoxEditFieldSelect: {
    textFieldText: "Текстовое поле",
    checkboxFieldText: "Несколько вариантов",
    radioFieldText: "Один вариант",
  },
  dynamicOptionEditField: {
    alert: { default: "Вариантов пока нет. Добавьте их вручную" },
    buttons: { addOption: "Добавить вариант" },
  },
  dynamicArrayField: {
    informText: { removed: "Удалено", noData: "Нет данных" },
    tooltip: { delete: "Удалить" },
    buttonLabel: { add: "Добавить" },
  },
  textEditor: {
    tabLabel: { editor: "Редактор", preview: "Просмотр" },
    tools: {
      label: "Форматирование",
      bold: "Жирный",
      italic: "Курсив",
      strikethrough: "Зачеркнутый",
      heading: "Заголовок",
      quote: "Цитата",
      code: "Код",
      "unordered-list": "Маркированный список",
      "ordered-list": "Нумерованный список",
      link: "Ссылка",
      image: "Изображение",
      undo: "Отменить изменение",
      redo: "Вернуть изменение",
      guide: "Справка",
    },
  },
  textRecraftButton: {
    tooltip: { preview: "Посмотреть" },
    modal: { button: { save: "Сохранить", back: "Назад" } },
  },
};
