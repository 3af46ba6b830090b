/**
 * Ukrainian texts for a candidate's hirings, from the vacancy details and the stepper to the
 * action menu and the stage history. i18next fills the names in double braces, so they stay
 * untranslated: department "IT" gives "Відділ: IT". Texts such as activatedAt end with a colon and
 * have no placeholder, so the value has to be shown next to them. Under
 * stepHistory.iconTooltip.pending, the text depends on the state of the hiring: process gives the
 * activation date, and successful, rejected and withdrawn give the date the hiring ended.
 */
export const hiringParts = {
  candidateStepsBox: { title: { active: "Вакансії", archive: "Архівні вакансії" } },
  stepBoxVacancy: {
    department: "Відділ: {{department}}",
    employments: "Типи зайнятості: {{employments}}",
    platform: "Платформа: {{platform}}",
    platformFee: "Комісія платформи: {{platformFee}}",
    salaryExpectations: "Зарплатні очікування: {{salaryExpectations}} - {{currency}}",
    location: "Офіс: {{location}}",
  },
  stepBoxStepper: {
    tooltip: { automations: "Автоматизації", description: "Опис", setStatus: "Встановити статус цього етапу" },
    activatedAt: "Етап активовано:",
    setFinalStep: "Встановлено фінальний етап {{step}}",
    finalStepInfo: "Є незавершений етап {{step}}, завершіть його, щоб продовжити",
    accept: "Прийняти",
    activateStep: "Активувати етап",
    resetStep: "Скинути етап",
    reject: "Відхилити",
    editingDisabled: "Редагування вимкнено",
    nextClosedStep: "Змінити фінальний етап",
    addComment: "Додати коментар",
    closingStep: { successful: "Успішно", rejected: "Відхилено", withdrawn: "Відмова кандидата" },
  },
  vacancyActionMenu: {
    title: {
      addComment: "Додати коментар",
      hiringHistory: "Історія найму",
      finishHiring: "Завершити найм",
      archive: "Архівувати найм",
      active: "Активувати найм",
      delete: "Видалити найм",
    },
  },
  vacanciesCardInfoBox: { title: "Вакансії", buttons: { expandMore: "Показати більше", expandLess: "Показати менше" } },
  stepHistory: {
    iconTooltip: {
      pending: {
        process: "Дата активації",
        rejected: "Дата завершення найму",
        successful: "Дата завершення найму",
        withdrawn: "Дата завершення найму",
      },
      reject: "Дата закриття",
      success: "Дата завершення",
      unset: "Дата скидання",
    },
  },
};
