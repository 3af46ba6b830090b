export default {
  navMenu: { holidays: "Свята" },
  helmet: "Свята",
};
