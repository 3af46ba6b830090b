export default {
  navMenu: { genders: "Стать" },
  helmet: "Стать",
};
