export default {
  navMenu: { steps: "Steps" },
  helmet: "Steps",
};
