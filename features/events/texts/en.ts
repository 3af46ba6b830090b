export default {
  navMenu: { calendar: "Calendar", eventsTypes: "Events types" },
};
