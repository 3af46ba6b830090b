/**
 * Contains the Russian wording for creating, editing, viewing, listing and deleting events, and
 * for the letter to a candidate. ru.ts puts creationVariantFields and infoBox under components and
 * the other five objects under modals, so moving one changes its key path. Required messages are
 * instructions: "Введите" for typed values such as the title, "Выберите" for picks such as the
 * time zone. The limits 190 and 5000 are written into the sentences, so a changed limit means
 * editing them in each language.
 */
export const eventForm = {
  title: { attendees: "Участники", additional: "Дополнительно" },
  form: {
    fieldLabel: {
      title: "Название события",
      start: "Начало события",
      end: "Окончание события",
      typeId: "Тип события",
      members: "Сотрудники",
      description: "Описание",
    },
    placeholder: "Выберите тип события",
    descriptionPlaceholder: "Добавьте краткое описание",
  },
  buttons: { candidate: "Добавить кандидата", description: "Добавить описание" },
  recurrenceChanged: { title: "Редактировать регулярное событие", buttons: { cancel: "Отмена", submit: "Подтвердить" } },
  validation: {
    title: { required: "Введите название события", max: "Название события не может быть длиннее 190 символов" },
    start: {
      valid: "Неправильная дата начала",
      required: "Выберите дату начала",
      order: "Дата начала должна быть раньше даты окончания",
    },
    end: {
      valid: "Неправильная дата окончания",
      required: "Выберите дату окончания",
      order: "Дата окончания должна быть позже даты начала",
    },
    members: { required: "Добавьте к событию хотя бы одного сотрудника" },
    timezone: { required: "Выберите часовой пояс" },
    typeId: { required: "Выберите тип события" },
    recurrenceFrequency: { required: "Выберите, как повторяется событие" },
    recurrenceEndType: { required: "Выберите, когда завершить повторение" },
    recurrenceEndDate: { valid: "Неправильная дата окончания", required: "Выберите дату окончания" },
    recurrenceEndCount: { required: "Введите количество повторений", integer: "Количество повторений должно быть целым числом" },
    recurrenceCustomMetric: { required: "Выберите единицу повторения" },
    recurrenceCustomInterval: { required: "Введите промежуток повторения" },
    recurrenceCustomWeekday: { required: "Выберите дни недели" },
    recurrenceCustomMonth: { required: "Выберите, как повторять каждый месяц" },
    meetLink: { max: "Ссылка не может быть длиннее 190 символов", url: "Введите правильный веб-адрес" },
    description: { max: "Описание не может быть длиннее 5000 символов" },
  },
};

/**
 * The keys under meetType tell the kinds of meeting link apart, and google_meet keeps its
 * underscore because the key is part of the lookup path. meetLinkMenu.copied confirms the copy
 * action, so it is worded as a result and not as a command.
 */
export const creationVariantFields = {
  account: { button: "Добавить аккаунт календаря", label: "Аккаунт календаря" },
  meeting: { button: "Добавить видеовстречу" },
  meetType: { custom: { label: "Добавить свою ссылку" }, google_meet: { label: "Добавить видеовстречу Google Meet" } },
  meetLink: { label: "Ссылка на встречу", placeholder: "Добавьте ссылку на встречу" },
  meetLinkMenu: { open: "Открыть ссылку в новой вкладке", copy: "Копировать", delete: "Удалить", copied: "Ссылка скопирована" },
};

/**
 * thisEvent says "Только", which sets it apart from the two wider scopes that also include the
 * chosen event.
 */
export const manageRecurrenceEvent = {
  label: { thisEvent: "Только это событие", thisAndFollowing: "Это и следующие события", all: "Все события" },
  validation: { required: "Выберите один из вариантов" },
};

/**
 * ru.ts adds a recurrence entry to tooltip when it builds modals.eventInfo, so the hints listed
 * here are one part of the final set; a recurrence key added here would be overwritten there.
 */
export const eventInfo = {
  openModalTitle: { recurrenceChanged: "Удалить регулярное событие" },
  tooltip: {
    edit: "Редактировать",
    delete: "Удалить",
    employees: "Сотрудники",
    candidate: "Кандидат",
    meetLink: "Ссылка на встречу",
    description: "Описание",
    author: "Автор",
    copy: "Копировать",
  },
  badge: { google: "Событие Google" },
  buttons: { meeting: "Перейти к встрече", cancel: "Отмена", delete: "Удалить", close: "Закрыть", submit: "Подтвердить" },
  deletion: "Удалить это событие?",
  gone: "Этого события больше нет",
};

/**
 * Each label names one target in the singular, though the keys are plural.
 */
export const eventList = {
  button: {
    events: "Перейти к событию",
    birthdays: "Перейти ко дню рождения",
    anniversaries: "Перейти к годовщине работы",
    holidays: "Перейти к празднику",
    absents: "Перейти к отсутствию",
  },
  empty: "На этот день ничего не запланировано",
};

/**
 * The name follows "Кандидат" and so needs no case ending. The theme limit is passed in as value,
 * unlike the fixed 190 in eventForm; "символов" fits 190, but a number such as 191 would take
 * "символа".
 */
export const mail = {
  automationsApply: {
    title: "Автоматизация",
    button: { apply: "Применить", cancel: "Не применять" },
    alert: {
      main: "Кандидат {{name}} получит письмо на адрес {{mail}}",
      error: "Автоматически отправить письмо невозможно: у кандидата нет электронной почты",
      incomplete: "Автоматически отправить письмо невозможно: в автоматизации нет шаблона или аккаунта для отправки",
    },
    fieldLabel: { theme: "Тема" },
    tooltip: { changed: "Просмотр: изменено" },
    validation: {
      theme: { required: "Введите тему письма", max: "Тема не может быть длиннее {{value}} символов" },
      messageAccountId: { required: "Выберите аккаунт" },
      templateId: { required: "Выберите шаблон" },
    },
  },
};

/**
 * recurrenceTooltip here is a string inside infoBox; the recurrenceTooltip that ru.ts imports
 * comes from recurrence.ts and ends up in modals.eventInfo.
 */
export const infoBox = { title: "События", recurrenceTooltip: "Регулярное событие", tooltip: "Нет описания" };
