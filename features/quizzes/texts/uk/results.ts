/**
 * Holds the Ukrainian wording for quiz results as one nested object with branches for components,
 * pages and module messages. The code that shows a text finds it by its path of keys, such as
 * `components.form.tooltip.passed`, so only the values may be translated, and a renamed key no
 * longer matches its lookup. Names in double braces are filled in when the text is shown and must
 * keep their spelling: with `reviewed` 3 and `all` 5, `check` ends in "3 / 5". Percent signs and
 * the "/1" after the grade belong to the text, so callers pass bare numbers.
 */
export default {
  components: {
    actionMenu: { title: { verify: "Перевірити", reVerify: "Змінити оцінку", copyLink: "Копіювати посилання" } },
    answer: { empty: "Немає відповіді", points: "Бали: {{grade}}/1", note: "Нотатки", comment: "Коментар" },
    answerField: {
      empty: "Порожня відповідь",
      placeholder: "Введіть коментар",
      verdict: { plus: "Правильно", any: "Частково правильно", minus: "Неправильно" },
    },
    form: {
      sectionTitle: { finalResult: "Підсумковий результат" },
      text: {
        check: "Перевірено {{reviewed}} / {{all}}",
        finalGrade: "Підсумкова оцінка {{finalGrade}}%",
        neededGrade: "Потрібно набрати {{neededGrade}}%",
        note: "Коментар",
      },
      tooltip: { passed: "Складено", failed: "Не складено" },
      placeholder: { note: "Введіть коментар" },
    },
    mainInfoBox: {
      sectionTitle: "Основна інформація",
      iconTooltip: {
        user: "Співробітник",
        candidate: "Кандидат",
        quiz: "Тест",
        status: "Статус",
        passGrade: "Прохідний бал",
        grade: "Результат",
        note: "Нотатки",
      },
      alert: "Перевірити тест можна буде, коли його завершать.",
    },
    additionalInfoBox: {
      title: "Додаткова інформація",
      iconTooltip: {
        assignedBy: "Хто призначив",
        assignment: "Дата призначення",
        dateFilling: "Дата проходження",
        timeFilling: "Тривалість проходження",
        finalReviewer: "Хто визначив результат",
        questionsReviewer: "Хто перевірив відповіді",
      },
      text: { auto: "Автоматично" },
    },
    simpleListBox: {
      title: { results: "Результати тестів" },
      status: { failed: "Не складено", finished: "Завершено", passed: "Складено", started: "Розпочато" },
      buttons: { showFullList: "Показати весь список" },
      messages: { linkCopied: "Посилання скопійовано" },
    },
  },
  pages: {
    list: {
      pageTitle: { results: "Результати тестів" },
      columnTitle: { name: "Ім’я", status: "Статус", quiz: "Тест", respondent: "Респондент", filled: "Пройдено" },
      columnContent: { unknown: "Невідомо" },
      inputPlaceholder: { search: "Пошук результатів" },
      tooltip: { reloadList: "Оновити список результатів" },
    },
    info: { goBackButtonTitle: "Назад до результатів" },
    edit: { buttons: { backToResults: "Назад до результату" } },
  },
  module: {
    notification: { update: { message: "Результат тесту «{{message}}» оновлено" }, delete: { message: "Результат тесту видалено" } },
  },
};
