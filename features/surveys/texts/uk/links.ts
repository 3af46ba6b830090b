/** Texts for a link to one employee or candidate. */
const personalLink = {
  validation: { surveyRequired: "Виберіть опитування" },
  singleSelectLabel: { survey: "Опитування" },
  singleSelectPlaceholder: { selectSurvey: "Виберіть опитування" },
  dialogTitle: { selectSurvey: "Виберіть опитування" },
  button: { showLink: "Показати посилання" },
  alert: { successCreate: "Посилання створено" },
};

/**
 * The word «посилання» is the same in singular and plural, so showLinks here and showLink in
 * personalLink read alike but stay separate keys. In the automation texts, main needs a name,
 * withMail needs both a name and a mail address, and error takes no values. uk.ts spreads this
 * object before evaluationAssign, so a key of that name added here would be overwritten.
 */
export const modals = {
  getLink: {
    title: "Призначити опитування",
    validation: { respondents: { required: "Виберіть хоча б одного респондента або групу респондентів" } },
    buttons: { submit: "Призначити опитування", showLinks: "Показати посилання" },
    alert: { successCreate: "Посилання створено. Кількість: {{count}}" },
  },
  getUserLink: personalLink,
  automationsApply: {
    title: "Автоматизація",
    button: { apply: "Застосувати", cancel: "Не застосовувати" },
    alert: {
      text: {
        main: "Кандидату {{name}} буде призначено опитування",
        withMail: "Кандидату {{name}} буде призначено опитування, а лист із посиланням буде надіслано на {{mail}}",
        error: "Надіслати лист автоматично не можна: у кандидата немає електронної пошти",
      },
    },
  },
};

/**
 * allUsers means the whole staff at once, users means employees chosen one by one. By its message,
 * allUsers covers employees only; candidates are a kind of their own. The notice about everyone
 * receiving the survey exists for allUsers alone.
 */
export const linkRespondentsField = {
  type: {
    allUsers: "Усі співробітники",
    users: "Співробітники",
    departments: "Відділи",
    groups: "Групи",
    positions: "Посади",
    candidates: "Кандидати",
  },
  message: { allUsers: "Опитування отримають усі співробітники" },
};

/**
 * The delete and update tooltips of reusableBox each have a confirmation under the same key, while
 * copy has none because it changes nothing about the link. The heading "Багаторазове посилання" is
 * written out three times, once for the box and once for each confirmation, so a new term has to
 * be entered in all three.
 */
export const assign = {
  title: "Призначені опитування",
  returnToTitle: "Назад до опитування «{{name}}»",
  search: "Пошук за іменем",
  tooltip: { reloadList: "Оновити список призначень" },
  reusableBox: {
    title: "Багаторазове посилання",
    tooltip: { delete: "Видалити", update: "Оновити", copy: "Копіювати" },
  },
  confirm: {
    delete: {
      title: "Багаторазове посилання",
      message: "Справді видалити багаторазове посилання?",
      button: { delete: "Видалити", cancel: "Скасувати" },
    },
    update: {
      title: "Багаторазове посилання",
      message: "Попереднє посилання перестане діяти. Справді оновити посилання?",
      button: { submit: "Підтвердити", cancel: "Скасувати" },
    },
  },
  columnTitle: { assigned: "Призначено", name: "Ім’я", assignedBy: "Хто призначив" },
};

/** Notifications about requests for links. */
export const linkMessages = {
  createLinks: { title: "Створено", message: "Посилання на опитування створено. Кількість: {{message}} " },
  createReusableLink: { title: "Створено", message: "Багаторазове посилання на опитування створено" },
  updateLink: { title: "Оновлено", message: "Багаторазове посилання на опитування оновлено" },
  deleteLink: { title: "Видалено", message: "Посилання на опитування видалено" },
};
