/**
 * Russian texts for the hirings of a candidate: vacancy details, the stepper with the stages, the
 * action menu and the stage history. Names in double braces are filled in by i18next and must
 * match the values the caller passes: with salaryExpectations 1000 and currency EUR the line reads
 * "Зарплатные ожидания: 1000 - EUR". Under stepHistory.iconTooltip, pending is split by the state
 * of the hiring: process means the date of activation, while the three endings, which have the
 * same keys as closingStep, share one text for the end of the hiring.
 */
export const hiringParts = {
  candidateStepsBox: { title: { active: "Вакансии", archive: "Архивные вакансии" } },
  stepBoxVacancy: {
    department: "Отдел: {{department}}",
    employments: "Типы занятости: {{employments}}",
    platform: "Платформа: {{platform}}",
    platformFee: "Комиссия платформы: {{platformFee}}",
    salaryExpectations: "Зарплатные ожидания: {{salaryExpectations}} - {{currency}}",
    location: "Офис: {{location}}",
  },
  stepBoxStepper: {
    tooltip: { automations: "Автоматизации", description: "Описание", setStatus: "Установить статус этого этапа" },
    activatedAt: "Этап активирован:",
    setFinalStep: "Установлен финальный этап {{step}}",
    finalStepInfo: "Есть незавершенный этап {{step}}, завершите его, чтобы продолжить",
    accept: "Принять",
    activateStep: "Активировать этап",
    resetStep: "Сбросить этап",
    reject: "Отклонить",
    editingDisabled: "Редактирование отключено",
    nextClosedStep: "Изменить финальный этап",
    addComment: "Добавить комментарий",
    closingStep: { successful: "Успешно", rejected: "Отклонено", withdrawn: "Отказ кандидата" },
  },
  vacancyActionMenu: {
    title: {
      addComment: "Добавить комментарий",
      hiringHistory: "История найма",
      finishHiring: "Завершить найм",
      archive: "Архивировать найм",
      active: "Активировать найм",
      delete: "Удалить найм",
    },
  },
  vacanciesCardInfoBox: { title: "Вакансии", buttons: { expandMore: "Показать больше", expandLess: "Показать меньше" } },
  stepHistory: {
    iconTooltip: {
      pending: {
        process: "Дата активации",
        rejected: "Дата завершения найма",
        successful: "Дата завершения найма",
        withdrawn: "Дата завершения найма",
      },
      reject: "Дата закрытия",
      success: "Дата завершения",
      unset: "Дата сброса",
    },
  },
};
