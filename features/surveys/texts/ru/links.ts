/** Texts for a link to one employee or candidate. */
const personalLink = {
  validation: { surveyRequired: "Выберите опрос" },
  singleSelectLabel: { survey: "Опрос" },
  singleSelectPlaceholder: { selectSurvey: "Выберите опрос" },
  dialogTitle: { selectSurvey: "Выберите опрос" },
  button: { showLink: "Показать ссылку" },
  alert: { successCreate: "Ссылка создана" },
};

/**
 * Double-brace names are placeholders filled in at display time, so keep their spelling when
 * rewording. The number follows a colon so the noun never has to agree with it: a count of 3 reads
 * "Ссылки созданы. Количество: 3". getUserLink is the personalLink object itself, so its wording
 * is edited above and not here.
 */
export const modals = {
  getLink: {
    title: "Назначить опрос",
    validation: { respondents: { required: "Выберите хотя бы одного респондента или группу респондентов" } },
    buttons: { submit: "Назначить опрос", showLinks: "Показать ссылки" },
    alert: { successCreate: "Ссылки созданы. Количество: {{count}}" },
  },
  getUserLink: personalLink,
  automationsApply: {
    title: "Автоматизация",
    button: { apply: "Применить", cancel: "Не применять" },
    alert: {
      text: {
        main: "Кандидату {{name}} будет назначен опрос",
        withMail: "Кандидату {{name}} будет назначен опрос, а письмо со ссылкой уйдет на {{mail}}",
        error: "Отправить письмо автоматически нельзя: у кандидата нет электронной почты",
      },
    },
  },
};

/**
 * The type group names six kinds of respondent, while message has an entry for allUsers alone.
 * Looking up message by any of the other five kinds gives undefined, so a caller has to expect no
 * text for them.
 */
export const linkRespondentsField = {
  type: {
    allUsers: "Все сотрудники",
    users: "Сотрудники",
    departments: "Отделы",
    groups: "Группы",
    positions: "Должности",
    candidates: "Кандидаты",
  },
  message: { allUsers: "Опрос получат все сотрудники" },
};

/**
 * The two confirmations do not share one button shape: delete uses the keys delete and cancel,
 * update uses submit and cancel. Code that treats both dialogs alike must pick the right key or
 * the button loses its caption. The update message warns that the earlier link stops working, so
 * it has to change if that behaviour changes.
 */
export const assign = {
  title: "Назначенные опросы",
  returnToTitle: "Назад к опросу «{{name}}»",
  search: "Поиск по имени",
  tooltip: { reloadList: "Обновить список назначений" },
  reusableBox: {
    title: "Многоразовая ссылка",
    tooltip: { delete: "Удалить", update: "Обновить", copy: "Копировать" },
  },
  confirm: {
    delete: {
      title: "Многоразовая ссылка",
      message: "Действительно удалить многоразовую ссылку?",
      button: { delete: "Удалить", cancel: "Отмена" },
    },
    update: {
      title: "Многоразовая ссылка",
      message: "Прежняя ссылка перестанет действовать. Действительно обновить ссылку?",
      button: { submit: "Подтвердить", cancel: "Отмена" },
    },
  },
  columnTitle: { assigned: "Назначено", name: "Имя", assignedBy: "Кто назначил" },
};

/** Notifications about requests for links. */
export const linkMessages = {
  createLinks: { title: "Создано", message: "Ссылки на опрос созданы. Количество: {{message}} " },
  createReusableLink: { title: "Создано", message: "Многоразовая ссылка на опрос создана" },
  updateLink: { title: "Обновлено", message: "Многоразовая ссылка на опрос обновлена" },
  deleteLink: { title: "Удалено", message: "Ссылка на опрос удалена" },
};
