/**
 * Ukrainian texts for the dialogs about candidates and their hirings. Wording that recurs is held
 * in the constants before the export, and the dialogs refer to these objects, so one edit reaches
 * each dialog that uses them.
 */
const buttons = { cancel: "Скасувати", submit: "Підтвердити" };
/**
 * Names the possible outcomes of a stage for the dialogs that end hirings; unset stands for
 * resetting it.
 */
const step = { success: "Етап успішно завершено", reject: "Етап відхилено", unset: "Скинути етап" };
/**
 * Dialogs with a single required field take one of the two messages; archive takes the whole
 * object.
 */
const required = { step: "Виберіть етап", status: "Виберіть статус" };
/**
 * The placeholder must keep the name stepName, or the name of the stage is not filled in.
 */
const inputLabel = { stepStatus: "Статус активного етапу: {{stepName}}", step: "Завершальний етап найму" };

/**
 * The alert of statusDetermination asks for the endings "if needed", whereas the one of archive
 * asks for them outright, so the two texts should not be merged. finishHiring extends a copy of
 * inputLabel with note and leaves the shared object as it is. stepBoxStepper defines its own
 * buttons, since it uses the key confirm in place of submit.
 */
export const modals = {
  statusDetermination: {
    title: "Чим завершився найм",
    alert: { hiringProcess: "Кандидат має незавершені процеси найму. За потреби виберіть, чим вони завершилися." },
    inputLabel,
    selectLabel: { step },
    validation: { required: { status: required.status } },
  },
  archive: {
    title: "Архівувати кандидата",
    alert: { hiringProcess: "Кандидат має незавершені процеси найму. Виберіть, чим вони завершилися" },
    inputLabel,
    selectLabel: { step },
    validation: { required },
    buttons,
  },
  finishHiring: { title: "Завершити найм", inputLabel: { ...inputLabel, note: "Нотатка" }, selectLabel: { step }, buttons },
  changeClosedStep: {
    title: "Змінити завершальний етап",
    inputLabel: { step: "Завершальний етап" },
    validation: { required: { step: required.step } },
    buttons,
  },
  stepBoxStepper: {
    title: "Підтверджуєте цю дію?",
    titleNote: "Коментар",
    tooltip: { comment: "Коментар" },
    messages: {
      closing:
        "Етап {{name}} є завершальним. Після підтвердження вакансія вважатиметься закритою для цього кандидата. Ви завжди можете відкрити її знову, скасувавши завершальний етап!",
      specified: "Ви можете вказати причину відмови. Цей етап завжди можна повернути до початкового стану!",
    },
    buttons: { cancel: "Скасувати", confirm: "Підтвердити" },
  },
  addExistsCandidateToVacancy: {
    title: "Додати вакансію",
    titleOfCandidate: "Додати кандидата",
    messages: { exists: "Кандидат уже має активний найм на цю вакансію" },
    validation: { vacancy: { required: "Виберіть вакансію" }, candidate: { required: "Виберіть кандидата" } },
    buttons,
  },
  hiringModal: { title: "Історія найму" },
  hiringHistory: {
    iconTooltip: { candidate: "Кандидат", step: "Статус найму", note: "Коментар" },
    text: {
      process: "У процесі найму",
      withdrawn: "Відмова кандидата",
      rejected: "Відхилено",
      successful: "Найм успішно завершено",
      automations: { applied: "Автоматизацію застосовано", notApplied: "Автоматизацію не застосовано" },
    },
  },
  quizzes: { getCandidateLink: { title: "Призначення тесту", button: { getLink: "Отримати посилання" } } },
};
