export default {
  navMenu: { messages: "Повідомлення" },
  helmet: "Повідомлення",
};
