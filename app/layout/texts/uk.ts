export default {
  buttons: { skipMenu: "Перейти до сторінки", toggleMenu: "Згорнути або розгорнути меню", deleteDemoData: "Видалити демодані" },
  modals: { deleteDemoData: { title: "Видалити демодані" } },
  components: { installButton: { installApp: "Встановити застосунок" } },
  navMenu: {
    label: "Головне меню",
    snow: "Снігопад",
    core: "Основне",
    recruiting: "Рекрутинг",
    hr: "Організація",
    modules: "Інструменти",
    addition: "Додатково",
    registry: "Довідники",
    // The entry's plural title follows: "Створити: Посади".
    navBarItem: { create: "Створити:" },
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
