export const notices = {
  title: "Відсутності",
  approve: {
    title: "Заявку погоджено",
    wish: "Погодження заявки",
    about: "Отримувати сповіщення, коли вашу заявку на відсутність погоджено",
    message: "Заявку на відсутність «{{name}}» погоджено",
  },
  reject: {
    title: "Заявку відхилено",
    wish: "Відхилення заявки",
    about: "Отримувати сповіщення, коли вашу заявку на відсутність відхилено",
    message: "Заявку на відсутність «{{name}}» відхилено",
  },
  responsible: {
    title: "Заявка чекає на ваше рішення",
    wish: "Відповідальність за заявку",
    about: "Отримувати сповіщення, коли на ваше рішення чекає заявка на відсутність",
    message: "На ваше рішення чекає заявка на відсутність «{{name}}»",
  },
};

export const leaveSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Адреса вебхука Discord",
      discordNotificationsLeaveRequest: "Сповіщення в Discord про заявки на відсутність",
    },
    validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
  },
};
