export default {
  navMenu: { steps: "Этапы найма" },
  helmet: "Этапы найма",
};
