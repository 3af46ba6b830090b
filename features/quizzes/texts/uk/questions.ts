/**
 * Supplies the Ukrainian wording for quiz questions, mounted by the Ukrainian bundle under its
 * questions key. «Запитання» has the same form in singular and plural, so the labels of the single
 * and multiple select fields are identical although their keys differ. The notifications use
 * neuter endings that agree with this word rather than with the inserted name: «Цикли» gives
 * "Запитання «Цикли» створено". The type names quoted in the validation message are literal text
 * and do not follow a change of the type labels elsewhere. The min message asks for one correct
 * and one incorrect option, so it implies at least two options in total.
 */
export default {
  components: {
    form: {
      fieldLabel: { type: "Тип", shuffle: "Перемішувати варіанти під час відповіді" },
      sectionTitle: { text: "Текст", variants: "Варіанти" },
    },
    forms: {
      validation: {
        text: { required: "Введіть текст", max: "Текст не може бути довшим за 10000 символів" },
        type: { required: "Виберіть тип: «Відкрите» або «З варіантами»" },
        options: {
          label: { required: "Введіть текст варіанта", max: "Текст варіанта не може бути довшим за 190 символів" },
          min: "Потрібні щонайменше один правильний і один неправильний варіант",
        },
      },
    },
    optionsField: { label: "Варіант {{place}}", correct: "Правильний варіант", add: "Додати варіант" },
    optionsView: { title: "Варіанти відповіді", correct: "Правильний варіант" },
    mainInfoBox: {
      title: "Основна інформація",
      tooltip: { type: "Тип", shuffle: "Перемішування", tags: "Теги" },
      text: {
        shuffle: { true: "Перемішування ввімкнено", false: "Перемішування вимкнено" },
        collections: "Колекції",
        noCollections: "Без колекцій",
      },
    },
    multiSelectField: { label: "Запитання", placeholder: "Виберіть запитання" },
    singleSelectField: { label: "Запитання", placeholder: "Виберіть запитання", dialogTitle: "Виберіть запитання" },
    picker: {
      title: "Виберіть запитання",
      select: "Вибрати",
      collections: "Пошук колекцій",
      questions: "Пошук запитань",
      count: "Кількість вибраних запитань",
    },
  },
  pages: {
    list: {
      pageTitle: { questions: "Запитання для тестів" },
      columnTitle: { name: "Назва", type: "Тип", test: "Тести" },
      inputPlaceholder: { search: "Пошук запитань" },
      tooltip: { reloadList: "Оновити список запитань", addQuestion: "Додати запитання" },
    },
    create: { title: { addQuestion: "Додати запитання" }, buttons: { backToQuestions: "Назад до запитань" } },
    edit: { buttons: { backToQuestions: "Назад до запитання" } },
    info: { goBackButtonTitle: "Назад до запитань" },
  },
  module: {
    notification: {
      create: { message: "Запитання «{{message}}» створено" },
      update: { message: "Запитання «{{message}}» оновлено" },
      delete: { message: "Запитання «{{message}}» видалено" },
    },
  },
};
