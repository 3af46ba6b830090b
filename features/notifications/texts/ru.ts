/**
 * Supplies the Russian notification texts, looked up by key path. The connection messages build
 * such a path from the state: offline gives `module.notification.offline.title` and `.message`.
 * `{{unread}}` is filled in on translation, so 3 reads "Непрочитанные: 3".
 */
export default {
  tray: { toolItem: { notifications: { tooltip: "Уведомления", unread: "Непрочитанные: {{unread}}" } } },
  components: {
    toolItemList: {
      title: "Последние уведомления",
      noNotifications: "Уведомлений пока нет",
      buttons: { close: "Закрыть" },
    },
    toolItemReadAll: { buttons: { markAllAsRead: "Отметить все прочитанным" } },
    tooltipItem: { gone: "Уже удалено", type: { unknown: "Неизвестный тип уведомления" }, tooltip: { markAsRead: "Отметить прочитанным" } },
  },
  module: {
    notification: {
      error: { title: "Ошибка" },
      validation: { title: "Проверьте введенные данные" },
      offline: { title: "Нет соединения", message: "Интернет пропал" },
      online: { title: "Соединение восстановлено", message: "Интернет снова есть" },
    },
  },
};
