export default {
  navMenu: { locations: "Offices" },
  helmet: "Offices",
};
