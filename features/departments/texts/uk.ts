export default {
  navMenu: { departments: "Відділи" },
  helmet: "Відділи",
};
