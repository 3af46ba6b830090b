export default {
  navMenu: { messages: "Сообщения" },
  helmet: "Сообщения",
};
