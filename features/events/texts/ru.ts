export default {
  navMenu: { calendar: "Календарь", eventsTypes: "Типы событий" },
};
