export default {
  navMenu: { genders: "Genders" },
  helmet: "Genders",
};
