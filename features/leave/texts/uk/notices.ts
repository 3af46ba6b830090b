/**
 * Supplies the Ukrainian wording for leave notifications and for the Discord settings. Each of the
 * three events pairs the texts for choosing whether to receive it, `wish` and `about`, with the
 * notification itself under `on`. The message has no unit after {{days}}, so the value must
 * already read as a complete phrase, such as «3 дні».
 */
export const notices = {
  title: "Відсутності",
  approve: {
    title: "Заявку погоджено",
    wish: "Погодження заявки",
    about: "Отримувати сповіщення, коли вашу заявку на відсутність погоджено",
    on: { title: "Заявку погоджено", message: "Заявку на відсутність «{{leaveType}}, {{days}}» погоджено" },
  },
  reject: {
    title: "Заявку відхилено",
    wish: "Відхилення заявки",
    about: "Отримувати сповіщення, коли вашу заявку на відсутність відхилено",
    on: { title: "Заявку відхилено", message: "Заявку на відсутність «{{leaveType}}, {{days}}» відхилено" },
  },
  responsible: {
    title: "Заявка чекає на ваше рішення",
    wish: "Нова заявка на розгляд",
    about: "Отримувати сповіщення, коли на ваше рішення чекає заявка на відсутність",
    on: { title: "Заявка чекає на ваше рішення", message: "На ваше рішення чекає заявка на відсутність «{{leaveType}}, {{days}}»" },
  },
};

/**
 * The error asks for the full address including its scheme, so a bare host name should be answered
 * with it.
 */
export const leaveSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Адреса вебхука Discord",
      discordNotificationsLeaveRequest: "Сповіщення в Discord про заявки на відсутність",
    },
    validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
  },
};
