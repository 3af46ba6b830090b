/**
 * Supplies the Russian wording for test results, mounted by the Russian bundle under its results
 * key, which keeps its module.notification group apart from the shared one. The outcome words
 * «Сдан» and «Не сдан» are written separately in the form tooltip, the list box statuses and the
 * resultStatus constants of the test texts, so a change of term has to be made in all three. The
 * status finished reads «Завершен» here but «На проверке» in those constants. Percent signs and
 * the "/1" maximum belong to the strings: neededGrade 75 gives "Нужно набрать 75%". The verdict
 * keys plus, any and minus stand for correct, partly correct and incorrect answers.
 */
export default {
  components: {
    actionMenu: { title: { verify: "Проверить", reVerify: "Изменить оценку", copyLink: "Копировать ссылку" } },
    answer: { empty: "Нет ответа", points: "Баллы: {{grade}}/1", note: "Заметки", comment: "Комментарий" },
    answerField: {
      empty: "Пустой ответ",
      placeholder: "Введите комментарий",
      verdict: { plus: "Правильно", any: "Частично правильно", minus: "Неправильно" },
    },
    form: {
      sectionTitle: { finalResult: "Итоговый результат" },
      text: {
        check: "Проверено {{reviewed}} / {{all}}",
        finalGrade: "Итоговая оценка {{finalGrade}}%",
        neededGrade: "Нужно набрать {{neededGrade}}%",
        note: "Комментарий",
      },
      tooltip: { passed: "Сдан", failed: "Не сдан" },
      placeholder: { note: "Введите комментарий" },
    },
    mainInfoBox: {
      sectionTitle: "Основная информация",
      iconTooltip: {
        user: "Сотрудник",
        candidate: "Кандидат",
        quiz: "Тест",
        status: "Статус",
        passGrade: "Проходной балл",
        grade: "Результат",
        note: "Заметки",
      },
      alert: "Проверить тест можно будет, когда его завершат.",
    },
    additionalInfoBox: {
      title: "Дополнительная информация",
      iconTooltip: {
        assignedBy: "Кто назначил",
        assignment: "Дата назначения",
        dateFilling: "Дата прохождения",
        timeFilling: "Длительность прохождения",
        finalReviewer: "Кто определил результат",
        questionsReviewer: "Кто проверил ответы",
      },
      text: { auto: "Автоматически" },
    },
    simpleListBox: {
      title: { results: "Результаты тестов" },
      status: { failed: "Не сдан", finished: "Завершен", passed: "Сдан", started: "Начат" },
      buttons: { showFullList: "Показать весь список" },
      messages: { linkCopied: "Ссылка скопирована" },
    },
  },
  pages: {
    list: {
      pageTitle: { results: "Результаты тестов" },
      columnTitle: { name: "Имя", status: "Статус", quiz: "Тест", respondent: "Респондент", filled: "Пройден" },
      columnContent: { unknown: "Неизвестно" },
      inputPlaceholder: { search: "Поиск результатов" },
      tooltip: { reloadList: "Обновить список результатов" },
    },
    info: { goBackButtonTitle: "Назад к результатам" },
    edit: { buttons: { backToResults: "Назад к результату" } },
  },
  module: {
    notification: { update: { message: "Результат теста «{{message}}» обновлен" }, delete: { message: "Результат теста удален" } },
  },
};
