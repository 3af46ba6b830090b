/**
 * Ukrainian texts of the `layouts` namespace, loaded when the language code is "uk". The nested
 * keys must match those of the other languages, because components and `buildMenuGroups` refer to
 * them by full path. Only the values are translated, and they may be freer than the key suggests:
 * `hr` reads as "Organization".
 */
export default {
  buttons: { skipMenu: "Перейти до сторінки", toggleMenu: "Згорнути або розгорнути меню", deleteDemoData: "Видалити демодані" },
  modals: { deleteDemoData: { title: "Видалити демодані" } },
  components: { installButton: { installApp: "Встановити застосунок" } },
  pageClosed: {
    title: "Сторінку закрито",
    message: "Ви більше не маєте права на сторінку, яка була відкрита.",
    kept: "Ви більше не маєте права на сторінку, яка була відкрита. Написане на ній збережено в чернетках.",
  },
  navMenu: {
    label: "Головне меню",
    snow: "Снігопад",
    core: "Основне",
    recruiting: "Рекрутинг",
    hr: "Організація",
    modules: "Інструменти",
    addition: "Додатково",
    registry: "Довідники",
    // Followed by the plural title: "Додати: Посади".
    navBarItem: { create: "Додати:" },
    tooltip: { close: "Закрити" },
  },
  tray: {
    toolItem: {
      fullScreen: { tooltip: { full: "На весь екран", exit: "Вийти з повноекранного режиму" } },
      language: { tooltip: "Змінити мову" },
      theme: { tooltip: "Змінити тему" },
    },
    mobile: { toggleDashboard: "Панель інструментів" },
  },
};
