/**
 * Words the event dialogs in Ukrainian: the form and its errors, the meeting and account fields,
 * the scope choice for repeating events, the details, the list of a day and the candidate letter.
 * uk.ts spreads eventInfo to extend it and passes the other objects on whole, infoBox and
 * creationVariantFields to components and the rest to modals. start.order and end.order state one
 * rule from both sides: a start at 15:00 with an end at 14:00 breaks it, and each field has its
 * own sentence for that.
 */
export const eventForm = {
  title: { attendees: "Учасники", additional: "Додатково" },
  form: {
    fieldLabel: {
      title: "Назва події",
      start: "Початок події",
      end: "Завершення події",
      typeId: "Тип події",
      members: "Співробітники",
      description: "Опис",
    },
    placeholder: "Виберіть тип події",
    descriptionPlaceholder: "Додайте короткий опис",
  },
  buttons: { candidate: "Додати кандидата", description: "Додати опис" },
  recurrenceChanged: { title: "Редагувати регулярну подію", buttons: { cancel: "Скасувати", submit: "Підтвердити" } },
  validation: {
    title: { required: "Введіть назву події", max: "Назва події не може бути довшою за 190 символів" },
    start: {
      valid: "Неправильна дата початку",
      required: "Виберіть дату початку",
      order: "Дата початку має бути ранішою за дату завершення",
    },
    end: {
      valid: "Неправильна дата завершення",
      required: "Виберіть дату завершення",
      order: "Дата завершення має бути пізнішою за дату початку",
    },
    members: { required: "Додайте до події хоча б одного співробітника" },
    timezone: { required: "Виберіть часовий пояс" },
    typeId: { required: "Виберіть тип події" },
    recurrenceFrequency: { required: "Виберіть, як повторюється подія" },
    recurrenceEndType: { required: "Виберіть, коли завершити повторення" },
    recurrenceEndDate: { valid: "Неправильна дата завершення", required: "Виберіть дату завершення" },
    recurrenceEndCount: { required: "Введіть кількість повторень", integer: "Кількість повторень має бути цілим числом" },
    recurrenceCustomMetric: { required: "Виберіть одиницю повторення" },
    recurrenceCustomInterval: { required: "Введіть проміжок повторення" },
    recurrenceCustomWeekday: { required: "Виберіть дні тижня" },
    recurrenceCustomMonth: { required: "Виберіть, як повторювати щомісяця" },
    meetLink: { max: "Посилання не може бути довшим за 190 символів", url: "Введіть правильну вебадресу" },
    description: { max: "Опис не може бути довшим за 5000 символів" },
  },
};

/**
 * account and meeting are separate additions with their own buttons. The label and placeholder of
 * meetLink are for entering a link, and meetLinkMenu covers actions on a link that is already
 * there, with copied as the confirmation after copy.
 */
export const creationVariantFields = {
  account: { button: "Додати акаунт календаря", label: "Акаунт календаря" },
  meeting: { button: "Додати відеозустріч" },
  meetType: { custom: { label: "Додати власне посилання" }, google_meet: { label: "Додати відеозустріч Google Meet" } },
  meetLink: { label: "Посилання на зустріч", placeholder: "Додайте посилання на зустріч" },
  meetLinkMenu: { open: "Відкрити посилання в новій вкладці", copy: "Копіювати", delete: "Видалити", copied: "Посилання скопійовано" },
};

/**
 * The scopes overlap, since all includes the events of the other two, so the message asks for one
 * of them.
 */
export const manageRecurrenceEvent = {
  label: { thisEvent: "Лише ця подія", thisAndFollowing: "Ця й наступні події", all: "Усі події" },
  validation: { required: "Виберіть один із варіантів" },
};

/**
 * deletion is the question for one event; recurrenceChanged is the title for deleting a repeating
 * one. The tooltip set is completed in uk.ts with recurrence.
 */
export const eventInfo = {
  openModalTitle: { recurrenceChanged: "Видалити регулярну подію" },
  tooltip: {
    edit: "Редагувати",
    delete: "Видалити",
    employees: "Співробітники",
    candidate: "Кандидат",
    meetLink: "Посилання на зустріч",
    description: "Опис",
    author: "Автор",
    copy: "Копіювати",
  },
  badge: { google: "Подія Google" },
  buttons: { meeting: "Перейти до зустрічі", cancel: "Скасувати", delete: "Видалити", close: "Закрити", submit: "Підтвердити" },
  deletion: "Видалити цю подію?",
  gone: "Цієї події вже немає",
};

/**
 * The five keys also occur in filters.view, so they stay plural even though the labels speak of
 * one entry.
 */
export const eventList = {
  button: {
    events: "Перейти до події",
    birthdays: "Перейти до дня народження",
    anniversaries: "Перейти до річниці роботи",
    holidays: "Перейти до свята",
    absents: "Перейти до відсутності",
  },
  empty: "На цей день нічого не заплановано",
};

/**
 * main needs both name and mail, and they are matched by name, so a translation may put them in a
 * different order. error is for a candidate without an email address, incomplete for an automation
 * without a template or a sending account; the two stay apart because their remedies differ.
 */
export const mail = {
  automationsApply: {
    title: "Автоматизація",
    button: { apply: "Застосувати", cancel: "Не застосовувати" },
    alert: {
      main: "Кандидат {{name}} отримає лист на адресу {{mail}}",
      error: "Автоматично надіслати лист неможливо: у кандидата немає електронної пошти",
      incomplete: "Автоматично надіслати лист неможливо: в автоматизації немає шаблону або акаунта для надсилання",
    },
    fieldLabel: { theme: "Тема" },
    tooltip: { changed: "Перегляд: змінено" },
    validation: {
      theme: { required: "Введіть тему листа", max: "Тема не може бути довшою за {{value}} символів" },
      messageAccountId: { required: "Виберіть акаунт" },
      templateId: { required: "Виберіть шаблон" },
    },
  },
};

/**
 * title repeats the wording of notices.title and widgets.today.title, but each is looked up by its
 * own path.
 */
export const infoBox = { title: "Події", recurrenceTooltip: "Регулярна подія", tooltip: "Немає опису" };
