export default {
  navMenu: { calendar: "Календар", eventsTypes: "Типи подій" },
};
