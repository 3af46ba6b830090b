/**
 * Ukrainian texts for survey results, in two exports: one for the boxes that present or rate a
 * single result, the other for the list, info and edit pages and the notifications. Values arrive
 * through placeholders, whose names must match what the calling code passes. With 5 answers of
 * which 3 are rated, `answerInfo` reads "Запитань: 5. Оцінено: 3"; since each number follows a
 * colon, one wording fits every count and no plural forms are needed. Anonymous surveys have their
 * own texts in both the list and the info page.
 */
export const resultBoxes = {
  resultsInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: { form: "Опитування", status: "Статус", responsible: "Відповідальний" },
  },
  resultsForm: {
    button: { submit: "Підтвердити" },
    alert: { answers: { error: "Без оцінки залишилися відповіді: {{answersWithError}}" } },
  },
  resultRatingBox: {
    title: "Результат",
    answerInfo: "Запитань: {{answers}}. Оцінено: {{count}}",
    text: {
      scale: "Шкала",
      custom: "Власна",
      iconic: { max: "Найвища оцінка: {{max}}", min: "Найнижча оцінка: {{min}}", average: "Середня оцінка: {{average}}" },
    },
  },
  resultAdditionalInfoBox: {
    title: { additionalInformation: "Додаткова інформація" },
    iconTooltip: { filling: "Дата заповнення", assignedBy: "Хто призначив", assignment: "Дата призначення", reviewer: "Хто оцінив" },
  },
};

/** Texts of the results section. */
export const results = {
  pages: {
    list: {
      pageTitle: { results: "Результати опитувань" },
      columnTitle: { name: "Ім’я", survey: "Опитування", respondent: "Респондент", filled: "Заповнено", reviewStatus: "Статус перевірки" },
      columnContent: {
        respondent: { user: "Співробітник", candidate: "Кандидат" },
        isAnonymous: "Анонімне опитування",
        anonymous: "Анонімно",
      },
      tooltip: { reloadList: "Оновити список результатів" },
      inputPlaceholder: { search: "Пошук результатів опитувань" },
    },
    info: {
      goBackButtonTitle: "Назад до результатів опитувань",
      title: { anonymous: "Анонімне опитування" },
      answersSection: { empty: "Немає відповіді" },
      divider: { rating: "Оцінка" },
    },
    edit: { goBackButtonTitle: "Назад до результату опитування" },
  },
  module: {
    notification: {
      update: { title: "Збережено", message: "Результат опитування збережено" },
      delete: { message: "Результат опитування видалено" },
    },
  },
};
