export default {
  navMenu: { steps: "Етапи найму" },
  helmet: "Етапи найму",
};
