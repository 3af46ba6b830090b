/**
 * Russian texts for the dialogs about candidates and their hirings. The constants before the
 * export hold wording that several dialogs share, so a change to one of them shows up in each
 * dialog that includes it.
 */
const buttons = { cancel: "Отмена", submit: "Подтвердить" };
/**
 * Used as selectLabel.step by the three dialogs that ask how a hiring has ended.
 */
const step = { success: "Этап успешно завершен", reject: "Этап отклонен", unset: "Сбросить этап" };
/**
 * archive takes both messages, while statusDetermination picks just status and changeClosedStep
 * just step.
 */
const required = { step: "Выберите этап", status: "Выберите статус" };
/**
 * i18next replaces stepName, so "Offer" gives "Статус активного этапа: Offer".
 */
const inputLabel = { stepStatus: "Статус активного этапа: {{stepName}}", step: "Финальный этап найма" };

/**
 * finishHiring copies inputLabel before adding note, which keeps the note label out of the other
 * dialogs. changeClosedStep has its own, shorter step label, so editing the shared one does not
 * affect it. The buttons of stepBoxStepper are separate as well, because their key is confirm and
 * not submit.
 */
export const modals = {
  statusDetermination: {
    title: "Чем завершился найм",
    alert: { hiringProcess: "У кандидата есть незавершенные процессы найма. При необходимости выберите, чем они закончились." },
    inputLabel,
    selectLabel: { step },
    validation: { required: { status: required.status } },
  },
  archive: {
    title: "Архивировать кандидата",
    alert: { hiringProcess: "У кандидата есть незавершенные процессы найма. Выберите, чем они закончились" },
    inputLabel,
    selectLabel: { step },
    validation: { required },
    buttons,
  },
  finishHiring: { title: "Завершить найм", inputLabel: { ...inputLabel, note: "Заметка" }, selectLabel: { step }, buttons },
  changeClosedStep: {
    title: "Изменить финальный этап",
    inputLabel: { step: "Финальный этап" },
    validation: { required: { step: required.step } },
    buttons,
  },
  stepBoxStepper: {
    title: "Подтверждаете это действие?",
    titleNote: "Комментарий",
    tooltip: { comment: "Комментарий" },
    messages: {
      closing:
        "Этап {{name}} финальный. После подтверждения вакансия будет считаться закрытой для этого кандидата. Вы всегда можете открыть ее снова, отменив закрывающий этап!",
      specified: "Вы можете указать причину отказа. Этот этап всегда можно вернуть в исходное состояние!",
    },
    buttons: { cancel: "Отмена", confirm: "Подтвердить" },
  },
  addExistsCandidateToVacancy: {
    title: "Добавить вакансию",
    titleOfCandidate: "Добавить кандидата",
    messages: { exists: "У кандидата уже есть активный найм на эту вакансию" },
    validation: { vacancy: { required: "Выберите вакансию" }, candidate: { required: "Выберите кандидата" } },
    buttons,
  },
  hiringModal: { title: "История найма" },
  hiringHistory: {
    iconTooltip: { candidate: "Кандидат", step: "Статус найма", note: "Комментарий" },
    text: {
      process: "В процессе найма",
      withdrawn: "Отказ кандидата",
      rejected: "Отклонен",
      successful: "Найм успешно завершен",
      automations: { applied: "Автоматизация применена", notApplied: "Автоматизация не применена" },
    },
  },
  quizzes: { getCandidateLink: { title: "Назначение теста", button: { getLink: "Получить ссылку" } } },
};
