/**
 * Russian texts of the `layouts` namespace, with the same key structure as the English ones.
 * Wording may differ where a label has to work in more than one place: `toggleDashboard` is a noun
 * phrase here, and `TrayPanel` uses it to name both its button and the dialog that the button
 * opens.
 */
export default {
  buttons: { skipMenu: "Перейти к странице", toggleMenu: "Свернуть или развернуть меню", deleteDemoData: "Удалить демоданные" },
  modals: { deleteDemoData: { title: "Удалить демоданные" } },
  components: { installButton: { installApp: "Установить приложение" } },
  pageClosed: {
    title: "Страница закрыта",
    message: "У вас больше нет права на страницу, которая была открыта.",
    kept: "У вас больше нет права на страницу, которая была открыта. Написанное на ней сохранено в черновиках.",
  },
  navMenu: {
    label: "Главное меню",
    snow: "Снегопад",
    core: "Основное",
    recruiting: "Рекрутинг",
    hr: "Организация",
    modules: "Инструменты",
    addition: "Дополнительно",
    registry: "Справочники",
    // Followed by the plural title: "Добавить: Должности".
    navBarItem: { create: "Добавить:" },
    tooltip: { close: "Закрыть" },
  },
  tray: {
    toolItem: {
      fullScreen: { tooltip: { full: "На весь экран", exit: "Выйти из полноэкранного режима" } },
      language: { tooltip: "Сменить язык" },
      theme: { tooltip: "Сменить тему" },
    },
    mobile: { toggleDashboard: "Панель инструментов" },
  },
};
