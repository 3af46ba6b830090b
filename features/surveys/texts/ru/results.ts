/**
 * Provides the Russian wording for the boxes around a single survey result and for the results
 * section with its list, view and edit pages. The strings are constant, and the numbers and lists
 * arrive through double-brace placeholders whose names callers must match. In answerInfo, answers
 * is the total and count the part already rated: with 10 and 7 it reads "Вопросов: 10. Оценено:
 * 7". The alert in resultsForm puts answersWithError after a colon, so it can name one unrated
 * answer or several.
 */
export const resultBoxes = {
  resultsInfoBox: { sectionTitle: "Основная информация", iconTooltip: { form: "Опрос", status: "Статус", responsible: "Ответственный" } },
  resultsForm: { button: { submit: "Подтвердить" }, alert: { answers: { error: "Без оценки остались ответы: {{answersWithError}}" } } },
  resultRatingBox: {
    title: "Результат",
    answerInfo: "Вопросов: {{answers}}. Оценено: {{count}}",
    text: {
      scale: "Шкала",
      custom: "Своя",
      iconic: { max: "Высшая оценка: {{max}}", min: "Низшая оценка: {{min}}", average: "Средняя оценка: {{average}}" },
    },
  },
  resultAdditionalInfoBox: {
    title: { additionalInformation: "Дополнительная информация" },
    iconTooltip: { filling: "Дата заполнения", assignedBy: "Кто назначил", assignment: "Дата назначения", reviewer: "Кто оценил" },
  },
};

/** Texts of the results section. */
export const results = {
  pages: {
    list: {
      pageTitle: { results: "Результаты опросов" },
      columnTitle: { name: "Имя", survey: "Опрос", respondent: "Респондент", filled: "Заполнено", reviewStatus: "Статус проверки" },
      columnContent: {
        respondent: { user: "Сотрудник", candidate: "Кандидат" },
        isAnonymous: "Анонимный опрос",
        anonymous: "Анонимно",
      },
      tooltip: { reloadList: "Обновить список результатов" },
      inputPlaceholder: { search: "Поиск результатов опросов" },
    },
    info: {
      goBackButtonTitle: "Назад к результатам опросов",
      title: { anonymous: "Анонимный опрос" },
      answersSection: { empty: "Нет ответа" },
      divider: { rating: "Оценка" },
    },
    edit: { goBackButtonTitle: "Назад к результату опроса" },
  },
  module: {
    notification: {
      update: { title: "Сохранено", message: "Результат опроса сохранен" },
      delete: { message: "Результат опроса удален" },
    },
  },
};
