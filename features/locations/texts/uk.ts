export default {
  navMenu: { locations: "Офіси" },
  helmet: "Офіси",
};
