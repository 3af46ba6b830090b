/**
 * Supplies the Russian wording for quiz questions, mounted by the Russian bundle under its
 * questions key, so lookups start with questions.components, questions.pages or questions.module.
 * The type validation message quotes «Открытый» and «С вариантами» as literal text; the same names
 * are defined in constants.questions.type of the Russian test texts, and rewording one place
 * leaves the other unchanged. Slot names such as place and message must stay untranslated, because
 * values are matched to them by name: place 2 gives "Вариант 2". The notification endings agree
 * with the word «Вопрос», not with the inserted text, so any question name fits: «Циклы» gives
 * "Вопрос «Циклы» создан".
 */
export default {
  components: {
    form: {
      fieldLabel: { type: "Тип", shuffle: "Перемешивать варианты при ответе" },
      sectionTitle: { text: "Текст", variants: "Варианты" },
    },
    forms: {
      validation: {
        text: { required: "Введите текст", max: "Текст не может быть длиннее 10000 символов" },
        type: { required: "Выберите тип: «Открытый» или «С вариантами»" },
        options: {
          label: { required: "Введите текст варианта", max: "Текст варианта не может быть длиннее 190 символов" },
          min: "Нужны хотя бы один правильный и один неправильный вариант",
        },
      },
    },
    optionsField: { label: "Вариант {{place}}", correct: "Правильный вариант", add: "Добавить вариант" },
    optionsView: { title: "Варианты ответа", correct: "Правильный вариант" },
    mainInfoBox: {
      title: "Основная информация",
      tooltip: { type: "Тип", shuffle: "Перемешивание", tags: "Теги" },
      text: {
        shuffle: { true: "Перемешивание включено", false: "Перемешивание выключено" },
        collections: "Коллекции",
        noCollections: "Без коллекций",
      },
    },
    multiSelectField: { label: "Вопросы", placeholder: "Выберите вопросы" },
    singleSelectField: { label: "Вопрос", placeholder: "Выберите вопрос", dialogTitle: "Выберите вопросы" },
    picker: {
      title: "Выберите вопросы",
      select: "Выбрать",
      collections: "Поиск коллекций",
      questions: "Поиск вопросов",
      count: "Количество выбранных вопросов",
    },
  },
  pages: {
    list: {
      pageTitle: { questions: "Вопросы для тестов" },
      columnTitle: { name: "Название", type: "Тип", test: "Тесты" },
      inputPlaceholder: { search: "Поиск вопросов" },
      tooltip: { reloadList: "Обновить список вопросов", addQuestion: "Добавить вопрос" },
    },
    create: { title: { addQuestion: "Добавить вопрос" }, buttons: { backToQuestions: "Назад к вопросам" } },
    edit: { buttons: { backToQuestions: "Назад к вопросу" } },
    info: { goBackButtonTitle: "Назад к вопросам" },
  },
  module: {
    notification: {
      create: { message: "Вопрос «{{message}}» создан" },
      update: { message: "Вопрос «{{message}}» обновлен" },
      delete: { message: "Вопрос «{{message}}» удален" },
    },
  },
};
