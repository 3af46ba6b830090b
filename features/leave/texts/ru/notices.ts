/**
 * Supplies the Russian texts for request notifications and the Discord settings. Approval and
 * rejection address the person whose request it is, and responsible addresses the one who has to
 * decide. The message needs leaveType and days: «Отпуск» and «5 дней» give «Заявка на отсутствие
 * «Отпуск, 5 дней» одобрена».
 */
export const notices = {
  title: "Отсутствия",
  approve: {
    title: "Заявка одобрена",
    wish: "Одобрение заявки",
    about: "Получать уведомления, когда ваша заявка на отсутствие одобрена",
    on: { title: "Заявка одобрена", message: "Заявка на отсутствие «{{leaveType}}, {{days}}» одобрена" },
  },
  reject: {
    title: "Заявка отклонена",
    wish: "Отклонение заявки",
    about: "Получать уведомления, когда ваша заявка на отсутствие отклонена",
    on: { title: "Заявка отклонена", message: "Заявка на отсутствие «{{leaveType}}, {{days}}» отклонена" },
  },
  responsible: {
    title: "Заявка ждет вашего решения",
    wish: "Новая заявка на рассмотрение",
    about: "Получать уведомления, когда вашего решения ждет заявка на отсутствие",
    on: { title: "Заявка ждет вашего решения", message: "Вашего решения ждет заявка на отсутствие «{{leaveType}}, {{days}}»" },
  },
};

export const leaveSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Адрес вебхука Discord",
      discordNotificationsLeaveRequest: "Уведомления в Discord о заявках на отсутствие",
    },
    validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
  },
};
