/**
 * Supplies the Ukrainian notification texts. The nesting is part of each key, so moving a text
 * means changing its lookups; `online` and `offline` must keep those names, because the
 * notifications worker puts them into the path. `{{unread}}` must stay untranslated.
 */
export default {
  tray: { toolItem: { notifications: { tooltip: "Сповіщення", unread: "Непрочитані: {{unread}}" } } },
  components: {
    toolItemList: {
      title: "Останні сповіщення",
      noNotifications: "Сповіщень поки немає",
      buttons: { close: "Закрити" },
    },
    toolItemReadAll: { buttons: { markAllAsRead: "Позначити все прочитаним" } },
    tooltipItem: { gone: "Уже видалено", type: { unknown: "Невідомий тип сповіщення" }, tooltip: { markAsRead: "Позначити прочитаним" } },
  },
  module: {
    notification: {
      error: { title: "Помилка" },
      validation: { title: "Перевірте введені дані" },
      offline: { title: "Немає з’єднання", message: "Інтернет зник" },
      online: { title: "З’єднання відновлено", message: "Інтернет знову є" },
    },
  },
};
