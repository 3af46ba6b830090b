export default {
  navMenu: { group: "Inventories", list: "List", types: "Types" },
  helmet: "Inventories",
};
