export default {
  navMenu: { levels: "Рівні посад" },
  helmet: "Рівні посад",
};
