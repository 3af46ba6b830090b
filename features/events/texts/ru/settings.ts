/**
 * Keeps the Russian wording for linked accounts, event settings, notifications and the widget for
 * today; ru.ts files accounts under components.settings, apart from the tab names in the top-level
 * settings.
 */
export const accounts = {
  status: { title: "Статус:", authorized: "Подключен" },
  empty: "Аккаунтов пока нет",
  button: { add: "Добавить аккаунт Google", delete: "Удалить аккаунт Google" },
  confirm: { title: "Подтвердите удаление", message: "Убрать аккаунт из списка подключенных?" },
};

/**
 * validation maps the field straight to its message, with no rule key in between as eventForm has.
 */
export const eventsSettings = {
  form: {
    fieldLabel: { discordWebhookUrl: "Адрес вебхука Discord", discordNotificationsNewEvent: "Уведомления в Discord о новых событиях" },
    validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
  },
};

export const notices = {
  title: "События",
  new: {
    title: "Новое событие",
    wish: "Новое событие",
    about: "Получать уведомления о новых событиях",
    on: { title: "Новое событие", message: "Вас пригласили на событие" },
  },
};

/**
 * mock.title takes number, so 2 gives "Событие 2".
 */
export const widgets = {
  today: {
    name: "События: на сегодня",
    title: "События",
    empty: "На сегодня событий не запланировано",
    mock: { title: "Событие {{number}}" },
  },
};
