export default {
  module: { notification: { error: { title: "Error" } } },
  navMenu: { settings: "Settings" },
  helmet: "Settings",
};
