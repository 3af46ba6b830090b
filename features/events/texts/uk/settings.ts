/**
 * Stores the Ukrainian wording for linked accounts, event settings, notifications and the widget
 * for today, which uk.ts places in four separate spots of its tree.
 */
export const accounts = {
  status: { title: "Статус:", authorized: "Підключено" },
  empty: "Акаунтів ще немає",
  button: { add: "Додати акаунт Google", delete: "Видалити акаунт Google" },
  confirm: { title: "Підтвердьте видалення", message: "Прибрати акаунт зі списку підключених?" },
};

export const eventsSettings = {
  form: {
    fieldLabel: { discordWebhookUrl: "Адреса вебхука Discord", discordNotificationsNewEvent: "Сповіщення в Discord про нові події" },
    validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
  },
};

/**
 * about describes the subscription, and on holds the title and message that announce an
 * invitation.
 */
export const notices = {
  title: "Події",
  new: {
    title: "Нова подія",
    wish: "Нова подія",
    about: "Отримувати сповіщення про нові події",
    on: { title: "Нова подія", message: "Вас запрошено на подію" },
  },
};

/**
 * number is filled in at lookup, so 4 gives "Подія 4".
 */
export const widgets = {
  today: {
    name: "Події: на сьогодні",
    title: "Події",
    empty: "На сьогодні подій не заплановано",
    mock: { title: "Подія {{number}}" },
  },
};
