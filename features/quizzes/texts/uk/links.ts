/**
 * Supplies the Ukrainian wording for assigning tests and sharing links, split into the same four
 * exports as the Russian link texts. The candidate and employee link dialogs have nearly identical
 * strings under separate keys, so a change to one does not reach the other. The respondents
 * message accepts either a single respondent or a group, which matches the recipient kinds listed
 * in linkRespondentsField.
 */
export const modals = {
  getCandidateLink: {
    validation: { quizRequired: "Виберіть тест" },
    button: { showLink: "Показати посилання" },
    alert: { successCreate: "Посилання створено.", copy: "Посилання на тест скопійовано" },
  },
  getUserLink: {
    validation: { quizRequired: "Виберіть тест" },
    button: { showLink: "Показати посилання" },
    alert: { successCreate: "Посилання створено", copy: "Посилання на тест скопійовано" },
  },
  getLink: {
    title: "Призначити тест",
    validation: { respondents: { required: "Виберіть хоча б одного респондента або групу респондентів" } },
    buttons: { submit: "Призначити тест", showLinks: "Показати посилання" },
    alert: { successCreate: "Посилання створено. Кількість: {{count}}" },
  },
  automationsApply: {
    title: "Автоматизація",
    button: { apply: "Застосувати", cancel: "Не застосовувати" },
    alert: {
      text: {
        withMail: "Кандидату {{name}} буде призначено тест, а лист із посиланням буде надіслано на {{mail}}",
        main: "Кандидату {{name}} буде призначено тест",
        error: "Надіслати лист автоматично не можна: у кандидата немає електронної пошти",
      },
    },
    validation: { quiz: { required: "Виберіть тест" } },
  },
};

/**
 * Only the assign page is defined here; the bundle adds it beside the pages of the test texts, so
 * it must not reuse a name such as list or info.
 */
export const pages = {
  assign: {
    title: "Призначені тести",
    returnToTitle: "Назад до тесту «{{name}}»",
    search: "Пошук за іменем",
    tooltip: { reloadList: "Оновити список призначених тестів" },
    message: { linkCopied: "Посилання на тест скопійовано" },
    columnTitle: { name: "Ім’я", assignedBy: "Хто призначив", assigned: "Призначено" },
  },
};

/**
 * With message set to 4, createLinks ends in "Кількість: 4"; deleteLink has no slot and speaks of
 * a single link.
 */
export const module = {
  notification: {
    createLinks: { title: "Створено", message: "Посилання на тест створено. Кількість: {{message}}" },
    deleteLink: { title: "Видалено", message: "Посилання на тест видалено" },
  },
};

/**
 * The keys under type are identifiers shared with the Russian texts, so only the values are
 * translated.
 */
export const components = {
  linkRespondentsField: {
    type: {
      allUsers: "Усі співробітники",
      users: "Співробітники",
      departments: "Відділи",
      groups: "Групи",
      positions: "Посади",
      candidates: "Кандидати",
    },
    message: { allUsers: "Буде надіслано всім співробітникам" },
  },
};
